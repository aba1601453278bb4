#pragma once

namespace GameLauncher {

// For a mediator that answers the back key while it is visible.
class IMediatorAndroidBackPressedEvent {
public:
    virtual ~IMediatorAndroidBackPressedEvent() = default;

    // True when the press is used up.
    virtual bool OnAndroidBackPressed() = 0;
};

} // namespace GameLauncher
