/*
 * Hands out a single list of the component types behind the shared widgets: the main view, the
 * pop-up base, dialogs, tutorial, mask, resource bars, reward list and click tools.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "Quillmarsh/Scripts/Views/Common/DialogView/DialogMediator.h"
#include "Quillmarsh/Scripts/Views/Common/LoadingGroup/LoadingGroup.h"
#include "Quillmarsh/Scripts/Views/Common/NetworkErrorPanel.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialMediator.h"
#include "Quillmarsh/Scripts/Views/Common/WarningDialogView/WarningDialogMediator.h"
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "Quillmarsh/Scripts/Views/MaskView/MaskMediator.h"
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsComClickAnim.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsComClickAudio.h"

namespace Quillmarsh {

// Some of these types, such as LyricsPointerHandler, PopUpBaseView and RewardIconItem, have no
// include of their own above and arrive through other headers. Removing an include that looks
// unused can therefore break the list.
TypeList WidgetTypes() {
    return {
        Types<MainSceneView, PanelView, LyricsComClickAnim, LyricsComClickAudio, LyricsPointerHandler, PopUpBaseView,
              AcornBarView, EnergyBarView, LoadingGroup, NetworkErrorPanel, RewardIconItem, RewardListBox, MaskView,
              MaskMediator, DialogView, DialogMediator, WarningDialogView, WarningDialogMediator, TutorialView,
              TutorialMediator, ResBarView, ResBarMediator>(),
    };
}

} // namespace Quillmarsh
