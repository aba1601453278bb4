/*
 * Shows how a duel changed the points within a star, as a bar, a number and a plate with the gain
 * or loss. InitElement sets the plate's text and hides what is still to enter; PlayEnterAnimation
 * then plays one run at a time, and its last call brings in the plate. ResetShow puts the same end
 * on the screen without playing it, and PlayHideAnimation takes everything away. The movement of
 * the elements comes from SettlementAnim, which must have noted their resting places in Awake
 * before any of this.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleView.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"

namespace Tovrin {

namespace {

float BarValue(int points) { return float(points) / RankSettleAnimItem::PointsPerStar; }
// The share of a whole bar that a run covers, in either direction. A run from 80 to 100 gives 0.2,
// so with a duration of 0.8 it takes 0.16 seconds.
float BarLength(RankSettleAnimItem run) { return BarValue(std::abs(run.endValue - run.startValue)); }

} // namespace

void RankSettleView::Awake() {
    _settlementAnim = Owner()->Get<SettlementAnim>();
    _settlementAnim->InitOriginalPositions(_phaseAElements);
}

void RankSettleView::InitElement(int changedScore, bool isFail) {
    for (auto& element : _phaseAElements) _settlementAnim->InitializeElementState(element, _phaseAElements);
    SetBarShown(false);
    _hasGained = changedScore > 0;
    _celebration->SetActive(!isFail);
    scoreMax->SetText("/" + std::to_string(RankSettleAnimItem::PointsPerStar));
    // A failure counts as a loss even when no points were taken, so it shows a plain "0" on
    // scoreSub.
    bool isLoss = isFail || changedScore < 0;
    scoreAdd->Owner()->SetActive(!isLoss);
    scoreSub->Owner()->SetActive(isLoss);
    auto sign = changedScore == 0 ? "" : isLoss ? "-" : "+";
    (isLoss ? scoreSub : scoreAdd)->SetText(sign + std::to_string(std::abs(changedScore)));
}

Task<> RankSettleView::PlayEnterAnimation(RankSettleAnimItem run, bool isLast, CancellationToken token) {
    SetPoints(run.startValue);
    auto sequence = Sequence::Create(this);
    _settlementAnim->PlayElementAnimation(_phaseAElements.at(CardElement), CardElement, 0, sequence);
    // Both delays count from the start of the sequence, so the bar and its number can move
    // together while the card is still entering.
    co_await sequence.InsertCallback(_progressBarDelay, [this] { SetBarShown(true); })
        .Insert(_progressBarDelay, PlayProgressBarAnimation(run))
        .Insert(_scoreTextDelay, PlayScoreChangeAnimation(run))
        .Wait(token, OnCancel::StopAndCancel);
    if (!isLast) co_return;

    // The interval keeps the sequence at least half a second long, however short the plate's own
    // animation is.
    auto mark = Sequence::Create(this).AppendInterval(0.5);
    _settlementAnim->PlayElementAnimation(_phaseAElements.at(ChangeElement), ChangeElement, 0, mark);
    if (_hasGained) PlaySound(EAudioName::RankingPage_BarFull_ScoreUp);
    co_await mark.Wait(token, OnCancel::StopAndCancel);
}

Sequence RankSettleView::PlayProgressBarAnimation(RankSettleAnimItem run) {
    auto bar = Sequence::Create().Append(
        Tweens::SliderValue(progressBarSlider, BarValue(run.endValue), _progressBarDuration * BarLength(run))
            .SetEase(_progressBarEase));
    // Only a run that ends full bounces. One that falls from 100 to 80 starts full and does not.
    if (run.endValue == RankSettleAnimItem::PointsPerStar)
        bar.AppendCallback([] { PlaySound(EAudioName::RankingPage_BarFull_ScoreUp); })
            .Append(Tweens::Scale(progressBarSlider, {1.2, 1.2, 1}, 0.2))
            .Append(Tweens::Scale(progressBarSlider, 1, 0.2).SetEase(Ease::InOutQuad));
    // Holds the end of the run for a moment, before the next run sets the bar back to its own
    // start.
    return bar.AppendInterval(0.4);
}

Tween RankSettleView::PlayScoreChangeAnimation(RankSettleAnimItem run) {
    // The tween passes fractions, and the text shows the nearest whole number.
    auto write = [this](float points) { scoreCurrent->SetText(std::to_string(std::lround(points))); };
    return Tweens::Value(this, float(run.startValue), run.endValue, _scoreTextDuration * BarLength(run), write)
        .SetEase(_scoreTextEase);
}

void RankSettleView::ResetShow(int points) {
    // Completing the entrance at once leaves each element at its end state.
    _settlementAnim->PlayEntrance(_phaseAElements, this).Complete();
    // A token may have stopped the bar in the middle of its bounce, with its scale still above 1.
    progressBarSlider->GetTransform()->SetLocalScale({1, 1, 1});
    SetPoints(points);
    SetBarShown(true);
}

Task<> RankSettleView::PlayHideAnimation(CancellationToken token) {
    auto sequence = Sequence::Create(this);
    for (auto& element : _phaseHideElements) {
        switch (element.elementType) {
        case ElementType::Image: _settlementAnim->PlayImageHideAnimation(element, sequence); break;
        case ElementType::ParticleEffect: _settlementAnim->PlayParticleHideAnimation(element, sequence); break;
        // A sprite has no fade here, so it goes at once while the others are still rising.
        case ElementType::SkeletonAnimation: element.targetObject->SetActive(false); break;
        }
    }
    _settlementAnim->PlayProgressBarHideAnimation(progressBarSlider, sequence);
    for (auto text : {scoreAdd, scoreSub, scoreMax, scoreCurrent})
        _settlementAnim->PlayScoreTextHideAnimation(text, sequence);
    return sequence.Wait(token, OnCancel::StopAndCancel);
}

void RankSettleView::SetBarShown(bool isShown) {
    for (auto part : {progressBarSlider->Owner(), scoreMax->Owner(), scoreCurrent->Owner()}) part->SetActive(isShown);
}

void RankSettleView::SetPoints(int points) {
    progressBarSlider->SetValue(BarValue(points));
    scoreCurrent->SetText(std::to_string(points));
}

} // namespace Tovrin
