#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include "engine/scene/Component.h"

namespace Zorvik {

class FightNewGuideMediator;

ENUM(FightNewGuideStep, GuideGameViewStep, GuideFirstPickCardStep, GuideSecondPickCardStep, GuideFirstPlayCardStep,
     GuideFirstConfirmCardStep, GuideFirstChallengeCardStep, GuideFirstSelectSnippetStep, GuideChallengeSuccessStep,
     GuideBossHittedStep, GuideChallengeFailedStep, GuideBossAttackStep)

// One thing that the guide shows or asks for, as the overlay's layout describes it. Its holes are its children.
class NewGuideStepBase : public Component {
public:
    FightNewGuideStep Step{};
    bool IsDimmed = true, HasNext = false;
    // The key of the tip's text.
    std::string TipKey;
    // Without the one there is no pointer, without the other no tip.
    Ref<SceneObject> FingerParent, GuideTipParent;
    FIELDS(Step, IsDimmed, HasNext, TipKey, FingerParent, GuideTipParent)

    void ShowGuide(FightNewGuideMediator& overlay, bool isShow);

    // For a step's own animations.
    void PauseTime(bool isPause);
    // The script goes on after that time, unless the step ends first.
    void TimerClose(float seconds);

private:
    void OnDisable() override { _closeTimer.Dispose(); }

    Subscription _closeTimer;
};

} // namespace Zorvik
