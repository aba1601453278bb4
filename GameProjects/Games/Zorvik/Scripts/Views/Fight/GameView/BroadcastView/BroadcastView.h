#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/SingResultStrip.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class JoinPractice;

// Each tween shows its banner inside the call, and hides it when it completes.
class BroadcastView : public BaseView {
public:
    Ref<Image> Mask;
    Ref<SceneObject> RoundParent, RoundBg;
    // It moves across the strip, with one of its children showing: the round, YourTurn or OtherTurn.
    Ref<CanvasGroup> RoundText;
    Ref<SceneObject> RoundStart, YourTurn, OtherTurn;
    Ref<Text> Text_Round;
    Ref<CommonUserPortraitView> OtherTurnUserPortraitView;
    Ref<SceneObject> ChallengeResultParent, EnvironmentParent;
    // Under a challenge's result, and alone.
    Ref<SingResultStrip> ChallengeResultSingResultParent, SingResultParent;
    Ref<Zorvik::JoinPractice> JoinPractice;
    FIELDS(Mask, RoundParent, RoundBg, RoundText, RoundStart, YourTurn, OtherTurn, Text_Round,
           OtherTurnUserPortraitView, ChallengeResultParent, EnvironmentParent, ChallengeResultSingResultParent,
           SingResultParent, JoinPractice)

    // The practice offer has a life of its own, and stays.
    void HideAll();

    Tween RoundTween(Ref<SceneObject> words);
    Tween StageEnvTween(Ref<SceneObject> effect);
    Tween ChallengeTween(Ref<SceneObject> effect, bool withSingResult);

private:
    // Its layout's animations start again.
    static Ref<CanvasGroup> ShowEffect(Ref<SceneObject> effect);
};

} // namespace Zorvik
