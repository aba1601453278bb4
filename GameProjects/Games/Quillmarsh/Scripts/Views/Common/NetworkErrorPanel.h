#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/controls/Button.h"

namespace Quillmarsh {

// The part RetryPanel.
class NetworkErrorPanel : public Component {
public:
    // Replaces the earlier one; it may be empty.
    void SetClickEvent(std::function<void()> action) {
        _clickEvent = action ? _retryBtn->Clicked.Subscribe(std::move(action)) : Subscription();
    }

    FIELDS(_retryBtn)

private:
    Ref<Button> _retryBtn;
    Subscription _clickEvent;
};

} // namespace Quillmarsh
