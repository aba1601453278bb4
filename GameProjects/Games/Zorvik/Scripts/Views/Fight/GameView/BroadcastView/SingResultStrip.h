#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

class ObtainBanner;
class PlayerData;

ENUM(SingResultType, None, SingingWin, LowScorePass, SingingFail, HighScorePass = 5)

// The ribbon that says how somebody has sung, with their portrait. Its object is active only while it plays.
class SingResultStrip : public Component {
public:
    Ref<Image> SingResultBg, SingResultText, SingResultUserPortraitBg;
    Ref<CommonUserPortraitView> SingResultUserPortraitView;
    // A small ribbon has neither.
    Ref<Text> Caption;
    Ref<ObtainBanner> SingResultObtainBanner;
    bool IsSingResultMoveToRight = true;
    FIELDS(SingResultBg, SingResultText, SingResultUserPortraitBg, SingResultUserPortraitView, Caption,
           SingResultObtainBanner, IsSingResultMoveToRight)

    // Whether there is a ribbon for it.
    static bool CanShow(SingResultType type);
    static void PlaySoundOf(SingResultType type);

    // The portrait's mediator hangs under the parent. `isPassed` colours its frame.
    void SetData(SingResultType type, const PlayerData& singer, bool isPassed, Held<BaseMediator> parent);
    // The ribbon, its word and the portrait slide in one after another, and fade together from FadeOutTime on.
    Sequence SingResultTween();
    static constexpr double FadeOutTime = 1.8, FadeOutDuration = 0.5;
    void Hide();

private:
    void Vanish();

    // The places of the three in the layout.
    std::vector<Vec2> _restPositions;
};

} // namespace Zorvik
