/*
 * Draws how far a series has come and the state of its gift. SetBaseData and UpdateVisible set the
 * look outright, while PlayCompletedAnim crosses over from the bar to the badge. Both ways first
 * kill the tweens held under this component, so an old animation cannot change a newer state.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/CardSeriesProgress.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void CardSeriesProgress::SetBaseData(const HttpSeriesListData& series) {
    // A series without cards gives an empty bar instead of a division by zero. The cap holds the
    // fill at 1: 12 of 10 fills the bar, though the text reads 12/10.
    _progressBar->SetFillAmount(series.number > 0 ? float(std::min(series.unlockNumber, series.number)) / series.number
                                                  : 0);
    _progressText->SetText(Format("{}/{}", series.unlockNumber, series.number));
    UpdateVisible(series);
}

void CardSeriesProgress::UpdateVisible(const HttpSeriesListData& series) {
    Tweens::Kill(this);
    bool isReady = series.rewardReceive == HttpSeriesListData::RewardReady;
    bool isClaimed = series.rewardReceive == HttpSeriesListData::RewardClaimed;
    _giftFX->SetActive(isReady);
    _giftBtnImage->SetAlpha(isReady ? 0 : 1);
    _completed->Owner()->SetActive(isClaimed);
    _completed->SetAlpha(1);
    _progressGroup->Owner()->SetActive(!isClaimed);
    // Alpha and scale are restored because PlayCompletedAnim ends with the bar at 0 in both, or
    // may have been killed halfway.
    _progressGroup->SetAlpha(1);
    _progressGroup->GetTransform()->SetLocalScale(Vec3::All(1));
}

void CardSeriesProgress::PlayCompletedAnim() {
    Tweens::Kill(this);
    // Both have to be active to cross over, and UpdateVisible leaves just one of them on. The bar
    // stays active but invisible afterwards, until the next UpdateVisible.
    _progressGroup->Owner()->SetActive(true);
    _completed->Owner()->SetActive(true);
    Sequence::Create(this)
        .Append(Tweens::Scale(_progressGroup, 0, 0.15).From(1).SetEase(Ease::InOutQuad))
        .Join(Tweens::Fade(_progressGroup, 0, 0.15).From(1).SetEase(Ease::InOutQuad))
        .Join(Tweens::Fade(_completed, 1, 0.15).From(0).SetEase(Ease::InOutQuad));
}

} // namespace Quillmarsh
