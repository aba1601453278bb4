/*
 * Fills an entry of the prize list and plays the pop-up's entrances and the drawn card's flight.
 * The entrances build on FadeIn, which brings in the mask and the centre together.
 */
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemView.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void GetItem::SetData(ItemTypeEnum type, int64_t count) {
    RewardIconItem::SetData({type, count});
    NumText->SetText(Format("×{}", count));
    // The packs of energy share one icon.
    if (auto pack = ItemDataHelper::Ins()->GetItemData(type); pack && IsPowerType() && pack->PropParameter > 1) {
        TimeText->SetText(Format("+{}", pack->PropParameter));
        TimeParent->SetActive(true);
    }
}

Sequence GetItemView::FadeIn() {
    // Brings tweens that still run to their end, so that old and new ones do not pull at the same
    // values.
    Tweens::Complete(this);
    return Sequence::Create(this)
        .Append(Tweens::Fade(Mask, 1, 0.4).From(0.f))
        .Join(Tweens::Fade(Center, 1, 0.2).From(0.f));
}

Task<> GetItemView::ShowInfiniteEnergyTween(CancellationToken token) {
    // The icon overshoots: it grows from 0.5 to 1.04 in 0.2 s and settles at 1 by 0.3 s.
    return FadeIn()
        .Join(Tweens::Scale(InfiniteEnergyIcon, 1.04f, 0.2).From(0.5f))
        .Insert(0.2, Tweens::Scale(InfiniteEnergyIcon, 1, 0.1))
        .Wait(token, OnCancel::Finish);
}

Task<> GetItemView::ShowGetItemsTween(CancellationToken token) { return FadeIn().Wait(token, OnCancel::Finish); }

Task<> GetItemView::ShowFlyPostcardTween(CancellationToken token, Vec3 target) {
    Mask->SetAlpha(0);
    // Swells for 0.25 s, then moves and shrinks together for 0.5 s.
    return Sequence::Create(this)
        .Append(Tweens::Scale(PostcardDetailItem, 1.1f, 0.25))
        .Append(Tweens::Move(PostcardDetailItem, target, 0.5).SetEase(Ease::Linear))
        .Join(Tweens::Scale(PostcardDetailItem, 0, 0.5))
        .Wait(token, OnCancel::FinishAndCancel);
}

} // namespace Quillmarsh
