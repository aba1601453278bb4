#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/DialogView/DialogMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/LoadingGroup/LoadingGroup.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/NetworkErrorPanel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/TutorialView/TutorialMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/WarningDialogView/WarningDialogMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/MaskView/MaskMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Tools/LyricsComClickAnim.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Tools/LyricsComClickAudio.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Quillmarsh {

TypeList WidgetTypes() {
    return {
        Declare<MainSceneView>(),
        Declare<PanelView>(),
        Declare<LyricsComClickAnim>(),
        Declare<LyricsComClickAudio>(),
        Declare<LyricsPointerHandler>(),
        Declare<PopUpBaseView>(),
        Declare<AcornBarView>(),
        Declare<EnergyBarView>(),
        Declare<LoadingGroup>(),
        Declare<NetworkErrorPanel>(),
        Declare<RewardIconItem>(),
        Declare<RewardListBox>(),
        Declare<MaskView>(),
        Declare<MaskMediator>(ViewInfoAttribute{"MaskView", &TypeOf<MaskView>()}),
        Declare<DialogView>(),
        Declare<DialogMediator>(ViewInfoAttribute{"DialogView", &TypeOf<DialogView>()}),
        Declare<WarningDialogView>(),
        Declare<WarningDialogMediator>(ViewInfoAttribute{"WarningDialogView", &TypeOf<WarningDialogView>()}),
        Declare<TutorialView>(),
        Declare<TutorialMediator>(ViewInfoAttribute{"TutorialView", &TypeOf<TutorialView>()}),
        Declare<ResBarView>(),
        Declare<ResBarMediator>(ViewInfoAttribute{"ResBarView", &TypeOf<ResBarView>()}),
    };
}

} // namespace Quillmarsh
