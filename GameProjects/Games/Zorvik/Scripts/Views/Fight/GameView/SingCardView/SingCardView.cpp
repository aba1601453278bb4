/*
 * Shows which snippet of a sing card is picked: ShowPick has the options set their dimming and
 * highlight, then moves one shared marker into the picked one.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardView.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void SingCardOptionItem::SetData(const IM_SingSnippetInfo& data, bool isEnableSelect,
                                 std::function<void()> clickEvent) {
    ShowSnippet(data, std::move(clickEvent));
    _isEnableSelect = isEnableSelect;
    // Comes after _isEnableSelect, from which SetSelect derives the mask.
    SetSelect(false);
}

void SingCardOptionItem::SetSelect(bool isSelect) {
    _mask->SetActive(!isSelect && !_isEnableSelect);
    _selectBg->SetActive(isSelect);
}

void SingCardView::ShowPick(Ref<SingCardOptionItem> picked) {
    for (auto& option : SingCardOptionItemList) option->SetSelect(option == picked);
    SingSelected->SetActive(bool(picked));
    // Left in an option, the marker would be copied with it.
    auto place = picked ? picked->Owner() : Owner();
    // A repeated refresh with the same pick stops here, so the portrait doesn't pop again.
    if (SingSelected->Parent() == place) return;
    SingSelected->SetParent(place);
    SingSelected->SetSiblingIndex(place->ChildCount() - 2);
    if (picked) Tweens::Scale(SingSelectedPortraitView, 1, 0.3).From(0.4).SetEase(Ease::OutBack);
}

} // namespace Zorvik
