#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideStepBase.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/BaseView.h"
#include <map>

namespace Zorvik {

class FightNewGuideView : public BaseView {
public:
    // It takes all touches but those in the step's holes, also while it is not dimmed.
    Ref<Image> Mask;
    Ref<SceneObject> GuideStepParent, Finger, GuideTip;
    Ref<LayoutGroup> GuideTipLayout;
    Ref<Text> Text_GuideTip;
    Ref<ZorvUIButton> Btn_NexGuide, Btn_SkipGuide;
    // Two masks cover all but the skip key: between two steps, and while the tip is typed. A tap completes the tip.
    Ref<SceneObject> OperationMask;
    Ref<Button> GuideTextTweenMask;
    FIELDS(Mask, GuideStepParent, Finger, GuideTip, GuideTipLayout, Text_GuideTip, Btn_NexGuide, Btn_SkipGuide,
           OperationMask, GuideTextTweenMask)

    // Types the tip out in real time. Cancelled, it shows all of it and ends normally inside that call.
    Task<> ShowGuideTextTween(CancellationToken token);
};

// Lies over the whole of the guide's fight, shows one step at a time, and lets through only what that step asks for.
class FightNewGuideMediator : public MediatorOf<FightNewGuideView>, public IMediatorAndroidBackPressedEvent {
public:
    // In place of the present one.
    void StartGuide(FightNewGuideStep step);
    // Blocks the input until the next step.
    void EndCurrentGuide();
    // Only hides that step.
    void EndGuide(FightNewGuideStep step);
    bool IsAt(FightNewGuideStep step) const { return _currentStep && _currentStep->Step == step; }
    void ShowOperationMask(bool isShow) { View()->OperationMask->SetActive(isShow); }

    // For the steps. Each dimming begins from what is there.
    void ShowMask(bool isShow, bool isVisiable);
    // Ends when the text has been typed.
    Task<> ShowGuideTip(Ref<SceneObject> parent, std::string text);
    void HideGuideTip();
    void ShowFinger(bool isShow, Ref<SceneObject> parent);
    void ShowNexGuideBtn(bool isShow) { View()->Btn_NexGuide->Owner()->SetActive(isShow); }

    void OnClickNexGuideBtn();
    // Asks first, and ends with the answer.
    Task<> OnClickSkipGuideBtn();
    // Asks as the skip key does.
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    // A miss is logged.
    Ref<NewGuideStepBase> FindStep(FightNewGuideStep step) const;
    void HideOldSteps();

    std::map<FightNewGuideStep, Ref<NewGuideStepBase>> _steps;
    Ref<NewGuideStepBase> _currentStep;
    CancellationSource _typing;
};

} // namespace Zorvik
