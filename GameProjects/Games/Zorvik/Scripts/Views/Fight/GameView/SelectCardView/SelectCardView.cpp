/*
 * Places and animates the three offered cards. The resting places and the timing of the deal sit
 * in one table, read by both the reset and the deal, so the two end in the same layout. Awake
 * insists on as many cards as the table has rows, and the loops over it rely on that.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

namespace {

// Where a card comes to rest, how it slides there, and when it begins to straighten up.
struct OfferPlace {
    float x;
    double slideSeconds;
    Ease slideEase;
    double turnAt;
};

// All slides start at 0.3 s and differ in length, so the cards arrive from left to right at 0.7,
// 0.85 and 1 s. The background starts to fade in as the last one lands.
constexpr std::array<OfferPlace, 3> OfferPlaces{
    {{-212.1f, 0.4, Ease::OutExpo, 0.42}, {0, 0.55, Ease::OutQuint, 0.465}, {212.1f, 0.7, Ease::OutCubic, 0.51}}};

void PutOffer(SelectCardItem& item, float x, float degrees) {
    auto rect = item.GetTransform();
    rect->SetAnchoredPosition({x, rect->AnchoredPosition().y});
    rect->SetLocalEulerAngles({0, 0, degrees});
    item.Group()->SetAlpha(1);
}

} // namespace

void SelectCardView::Awake() {
    if (SelectCards.size() != OfferPlaces.size()) throw Error("选择卡牌的数量异常！");
}

void SelectCardView::ResetShowAll() {
    for (size_t i = 0; i < OfferPlaces.size(); ++i) PutOffer(*SelectCards.at(i), OfferPlaces[i].x, 0);
    CardBgCanvasGroup->SetAlpha(1);
    GetOrAdd<CanvasGroup>()->SetAlpha(1);
}

Sequence SelectCardView::PlayShowTweenOnDealCard() {
    PlaySound(ELocalAudioName::Deal2);
    CardBgCanvasGroup->SetAlpha(0);
    auto deal = Sequence::Create(this).Insert(1, Tweens::Fade(CardBgCanvasGroup, 1, 0.3));
    for (size_t i = 0; i < OfferPlaces.size(); ++i) {
        auto item = SelectCards.at(i);
        auto& place = OfferPlaces[i];
        PutOffer(*item, -579, -30);
        // A wide screen reaches further left than where they wait.
        deal.Insert(0.3, Tweens::Fade(item->Group(), 1, 0.05).From(0.f))
            .Join(Tweens::SlideX(item, place.x, place.slideSeconds).SetEase(place.slideEase))
            .Insert(place.turnAt, Tweens::RotateZ(item, 0, 0.5).SetEase(Ease::OutBack));
    }
    return deal;
}

Sequence SelectCardView::PlayHideTweenOnDealCard(int noSelectIndex) {
    // The cast turns a negative index into a huge one, so a single comparison rejects both ends.
    if (size_t(noSelectIndex) >= SelectCards.size()) throw Error("未选中卡牌索引异常！");
    auto untaken = SelectCards[size_t(noSelectIndex)];
    auto exit = Sequence::Create(this)
                    .Append(Tweens::Fade(CardBgCanvasGroup, 0, 0.4))
                    .Join(Tweens::Fade(untaken->Group(), 0, 0.4))
                    .InsertCallback(0.1, [] { PlaySound(ELocalAudioName::CardMove); })
                    .InsertCallback(2.5, [] { PlaySound(ELocalAudioName::CardHide); });
    // The two taken cards go to either side of the middle, in their order. If the middle card is
    // left over, the first goes to -106 and the third to 106.
    float x = -106;
    for (auto& item : SelectCards) {
        if (item == untaken) continue;
        // Taken cards may still carry the shade from the pick, which would darken them on their
        // way out.
        item->Mask->SetActive(false);
        exit.Insert(0.5, Tweens::SlideX(item, x, 0.6).SetEase(Ease::OutExpo))
            .Insert(2.1, Tweens::Fade(item->Group(), 0, 0.4).SetEase(Ease::InQuad));
        x = -x;
    }
    return exit;
}

} // namespace Zorvik
