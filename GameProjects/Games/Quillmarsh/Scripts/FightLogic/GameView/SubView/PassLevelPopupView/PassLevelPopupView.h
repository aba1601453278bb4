#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelStarPlayAudio.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarView.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Quillmarsh {

class PassLevelPopupView : public BaseView {
public:
    Ref<Image> Mask;
    Ref<Transform> Panel;
    // The rewards, under their heading.
    Ref<CanvasGroup> Content;
    Ref<Quillmarsh::RewardListBox> RewardListBox;
    Ref<LyricsPointerHandler> CloseButton, ContinueButton;
    Ref<PassLevelStarPlayAudio> StarRow;
    // The rings and the confetti behind the panel.
    Ref<SceneObject> Cheer;
    // Holds the two, and is hidden at first.
    Ref<Transform> Bars;
    Ref<AcornBarView> AcornBar;
    Ref<EnergyBarView> PowerBar;
    FIELDS(Mask, Panel, Content, RewardListBox, CloseButton, ContinueButton, StarRow, Cheer, Bars, AcornBar, PowerBar)

    // The panel, the stars, then the rewards and the key. All three end as cancelled with the token.
    Task<> ShowTween(int rating, CancellationToken token);
    Task<> ShowBarTween(CancellationToken token);
    Task<> HideBarTween(CancellationToken token);
};

} // namespace Quillmarsh
