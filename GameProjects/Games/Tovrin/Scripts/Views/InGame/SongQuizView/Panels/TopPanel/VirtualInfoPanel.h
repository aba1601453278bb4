#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/OtherPanel.h"

namespace Tovrin {

// Says that the rival is no person. It closes after five seconds, and with a tap beside it.
class VirtualInfoPanel : public Component {
public:
    // Hides it.
    void Init(Ref<OtherPanel> otherPanel);
    void SetDisplay(bool isShow);
    void AutoDisplay() { SetDisplay(!Board::IsShown(this)); }

private:
    Ref<OtherPanel> _otherPanel;
    Subscription _autoClose;
};

} // namespace Tovrin
