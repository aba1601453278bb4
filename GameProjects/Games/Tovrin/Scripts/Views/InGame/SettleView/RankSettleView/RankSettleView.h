#pragma once
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalView.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleAnimData.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Slider.h"

namespace Tovrin {

// A token stops any of its animations where it stands, and cancels the task.
class RankSettleView : public BaseView {
public:
    Ref<Button> Btn_Skip, Btn_GoOn;
    Ref<Slider> progressBarSlider;
    Ref<Text> scoreAdd, scoreSub, scoreMax, scoreCurrent;
    Ref<RankMedalView> rankMedalView;
    FIELDS(Btn_Skip, Btn_GoOn, progressBarSlider, scoreAdd, scoreSub, scoreMax, scoreCurrent, rankMedalView,
           _celebration, _progressBarDelay, _progressBarDuration, _progressBarEase, _scoreTextDelay, _scoreTextDuration,
           _scoreTextEase, _phaseAElements, _phaseHideElements)

    // Writes the points won or lost, and hides all that is still to enter.
    void InitElement(int changedScore, bool isFail);
    // One run of the bar and its number. After the last one the points won or lost are shown.
    Task<> PlayEnterAnimation(RankSettleAnimItem run, bool isLast, CancellationToken token);
    // Its two halves: the bar, which bounces when it is full, and the number.
    Sequence PlayProgressBarAnimation(RankSettleAnimItem run);
    Tween PlayScoreChangeAnimation(RankSettleAnimItem run);
    // Everything as it is after the last run.
    void ResetShow(int points);
    Task<> PlayHideAnimation(CancellationToken token);

private:
    // Among the elements that enter: the card under the bar, and the plate with the change.
    static constexpr int CardElement = 0, ChangeElement = 1;

    void Awake() override;
    void SetBarShown(bool isShown);
    void SetPoints(int points);

    Ref<SceneObject> _celebration;
    // The durations are those of a whole bar.
    float _progressBarDelay = 1.8, _progressBarDuration = 0.8, _scoreTextDelay = 1.8, _scoreTextDuration = 0.8;
    Ease _progressBarEase = Ease::InOutQuad, _scoreTextEase = Ease::Linear;
    std::vector<AnimationElement> _phaseAElements, _phaseHideElements;

    Ref<SettlementAnim> _settlementAnim;
    bool _hasGained = false;
};

} // namespace Tovrin
