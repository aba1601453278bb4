/*
 * Switches one tab between its selected and resting looks and passes taps on, but only while the
 * component is enabled; a tap does not select the tab by itself, that is left to the owner through
 * SetSelect.
 */
#include "Tovrin/Scripts/Views/HomeView/HomeNavigationBtn.h"
#include "engine/motion/Tweens.h"

namespace Tovrin {

void HomeNavigationBtn::OnEnable() {
    _click = Button->Clicked.Subscribe([this] { OnClickAction(); });
}

void HomeNavigationBtn::OnDisable() {
    _click = {};
    // Finishes the movement, so that a disabled tab does not keep its icon halfway.
    Tweens::Complete(this);
}

void HomeNavigationBtn::Init(HomeNavigationType type, std::function<void()> onClickAction) {
    Type = type;
    OnClickAction = std::move(onClickAction);
    SetSelectState(false);
}

bool HomeNavigationBtn::SetSelect(bool isSelect) {
    if (isSelect == _isSelect) return false;
    SetSelectState(isSelect);
    return true;
}

void HomeNavigationBtn::SetSelectState(bool isSelect) {
    constexpr float RaisedY = -72.87f, RestingY = -85.4f, Small = 0.7f, Seconds = 0.04f;
    _isSelect = isSelect;
    Bg->SetActive(isSelect);
    SelectedImg->SetActive(isSelect);
    UnselectedImg->SetActive(!isSelect);

    // Two quick changes would otherwise move the same icon at once.
    Tweens::Kill(this);
    Sequence::Create(this)
        .Append(Tweens::SlideY(BtnIconParent, RestingY, Seconds).From(RaisedY))
        .Join(Tweens::Scale(BtnIconParent, isSelect ? 1 : Small, Seconds).From(isSelect ? Small : 1));
}

} // namespace Tovrin
