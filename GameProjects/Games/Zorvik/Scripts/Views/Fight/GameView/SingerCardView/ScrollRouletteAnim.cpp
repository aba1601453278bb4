/*
 * Draws a looping column of names and spins it to a given entry. SetTextData repeats the entries
 * over pooled slots; PlaySpinTo then tweens _scrollOffset, from which ScrollTo derives the slots'
 * places and alphas. The spin ends in SnapAndHighlight, which brings the offset back into the
 * first cycle and enlarges the winner.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/ScrollRouletteAnim.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include <algorithm>

namespace Zorvik {

namespace {

// The distance from the centre is 1 at the viewport's edge.
float RouletteAlphaAt(float distance) {
    // Full up to 0.18, then falling evenly: 0.59 is halfway to the edge and gives 0.525. Farther
    // out it stays 0.05.
    constexpr float AlphaFullZone = 0.18f, AlphaEdgeMin = 0.05f;
    return std::lerp(1.f, AlphaEdgeMin, std::clamp((distance - AlphaFullZone) / (1 - AlphaFullZone), 0.f, 1.f));
}

} // namespace

Tween SingerTextItem::PlayFontSizeUpAnimation(double duration, Ease ease) {
    return Tweens::FontSize(Text, NormalFontSize * SelectedFontSizeMultiplier, duration).SetEase(ease);
}

void SingerTextItem::SetFontSize(float size) {
    // A growth still running would overwrite the size.
    Tweens::Kill(Text);
    Text->SetFontSize(size);
}

void ScrollRouletteAnim::SetTextData(std::vector<SingerData> entries) {
    if (entries.empty()) return;
    itemTemplate->Owner()->SetActive(false);
    // Clears _dataList, so it has to come before the new entries are stored.
    StopAndReset();
    _dataList = std::move(entries);
    int count = int(_dataList.size());
    // Whole copies of the list, so the order holds across the seam: 3 entries fill 12 slots.
    _slotCount = count * ((MinItemCount + count - 1) / count);
    for (int i = 0; i < _slotCount; ++i) {
        if (i == std::ssize(_slots)) {
            _slots.push_back(Instantiate(itemTemplate, viewport->Owner()));
            _slots[i]->Owner()->SetName("SingerItem_" + std::to_string(i));
        }
        _slots[i]->SetSingerName(_dataList[i % count].singerName);
        _slots[i]->Owner()->SetActive(true);
    }
    ScrollTo(0);
}

double ScrollRouletteAnim::PlaySpinTo(int64_t targetIndex, bool isPlayTween) {
    auto entry = std::ranges::find(_dataList, targetIndex, &SingerData::targetIndex);
    if (IsSpinning() || entry == _dataList.end()) return 0;
    int slot = int(entry - _dataList.begin());
    _selectedIndex = -1;
    for (auto& item : _slots) item->ResetFontSize();
    if (!isPlayTween) {
        SnapAndHighlight(slot, true);
        return 0;
    }
    // Four full cycles plus the way to the slot, never backwards: with 12 slots of 60, from offset
    // 120 to slot 1 it is 120 + 2880 + 660 = 3660, which is 60 past five loops.
    float end = _scrollOffset + MinFullCycles * LoopHeight() + Mod(CellHeight() * slot - _scrollOffset, LoopHeight());
    _spinTween = Tweens::Value(this, _scrollOffset, end, SpinDuration, [this](float offset) { ScrollTo(offset); })
                     .SetEase(Ease::OutQuint)
                     .OnComplete([this, slot] { SnapAndHighlight(slot, false); });
    return SpinDuration + ScaleUpDuration;
}

void ScrollRouletteAnim::StopAndReset() {
    _spinTween.Kill();
    for (auto& item : _slots) {
        item->ResetFontSize();
        item->Owner()->SetActive(false);
    }
    _dataList.clear();
    _scrollOffset = 0;
    _selectedIndex = -1;
}

float ScrollRouletteAnim::SlotLocalY(int index) const {
    // Wraps into [-half, half): with 12 slots of 60 at offset 0, slot 7 gives 420 and stands at
    // -300.
    float half = LoopHeight() / 2;
    return Mod(CellHeight() * index - _scrollOffset + half, LoopHeight()) - half;
}

void ScrollRouletteAnim::ScrollTo(float offset) {
    _scrollOffset = offset;
    for (int i = 0; i < _slotCount; ++i) {
        float y = SlotLocalY(i);
        _slots[i]->GetTransform()->SetAnchoredPosition({0, y});
        _slots[i]->GetOrAdd<CanvasGroup>()->SetAlpha(RouletteAlphaAt(std::abs(y) / (viewport->Size().y / 2)));
    }
}

void ScrollRouletteAnim::SnapAndHighlight(int slot, bool immediate) {
    _selectedIndex = slot;
    // The same picture as at the spin's end, but with a small offset: 3660 becomes 60.
    ScrollTo(CellHeight() * slot);
    if (immediate)
        _slots[slot]->SetSelectedFontSize();
    else
        _slots[slot]->PlayFontSizeUpAnimation(ScaleUpDuration, Ease::OutBack);
}

} // namespace Zorvik
