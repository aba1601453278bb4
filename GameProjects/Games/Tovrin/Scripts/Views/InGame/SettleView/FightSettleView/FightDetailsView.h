#pragma once
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsItem.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/SettlementAnim.h"
#include "engine/ui/controls/Button.h"

namespace Tovrin {

class FightDetailsView : public BaseView {
public:
    // In the order of EGameResult.
    std::vector<Ref<SceneObject>> Titles;
    Ref<FightDetailsItem> SelfDetailsItem, OtherDetailsItem;
    Ref<Button> Btn_Attention, Btn_Share, Btn_Return;
    Ref<SceneObject> BottomBtnParent;
    Ref<Tovrin::ElfControl> ElfControl;
    // It stands in for the figure where there is none, and in the shared picture, which alone has the logo.
    Ref<Image> SpriteIcon;
    Ref<SceneObject> Logo;
    FIELDS(Titles, SelfDetailsItem, OtherDetailsItem, Btn_Attention, Btn_Share, Btn_Return, BottomBtnParent, ElfControl,
           SpriteIcon, Logo, _phaseBElements)

    // The sprite loops its animation while the rest enters. The token brings that to its end, and cancels the task.
    Task<> PlayEnterAnimation(std::string elfCode, EElfAnimationType type, CancellationToken cancelToken);
    // Stops the entrance where it stands.
    void ClearAnimation() { Tweens::Kill(this); }
    // The figure takes the picture's place, and loops that animation.
    void LoadSkeletonAnim(const std::string& elfCode, EElfAnimationType type);
    // With the logo in place of the keys.
    Bitmap CaptureScreen();

private:
    void Awake() override;

    std::vector<AnimationElement> _phaseBElements;
    Ref<SettlementAnim> _settlementAnim;
};

} // namespace Tovrin
