/*
 * Shows or hides the notice, keeping the overlay's tap listener and the five-second timer in step
 * with it.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/TopPanel/VirtualInfoPanel.h"
#include "engine/tasks/Timer.h"

namespace Tovrin {

void VirtualInfoPanel::Init(Ref<OtherPanel> otherPanel) {
    _otherPanel = otherPanel;
    SetDisplay(false);
}

void VirtualInfoPanel::SetDisplay(bool isShow) {
    // The overlay and the timer may call this late, so it checks that the panel still exists.
    auto close = [self = Ref(this)] {
        if (self) self->SetDisplay(false);
    };
    Board::Show(this, isShow);
    _otherPanel->EnableScreenImageEventListener(close, isShow);
    _autoClose = isShow ? Timer::After(5, close) : Subscription();
}

} // namespace Tovrin
