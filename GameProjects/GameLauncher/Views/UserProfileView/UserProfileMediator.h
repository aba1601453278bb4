#pragma once
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameLauncher/Views/UserProfileView/UserProfileView.h"

namespace GameLauncher {

// A user's portrait, nickname and badge in a row. It is bound to a view that stands in a game's layout.
class UserProfileMediator : public MediatorOf<UserProfileView> {
public:
    // Whether there is a badge. With isClickOpenUserPanel the click event is not used.
    bool Show(const User& user, std::function<void()> portraitClickEvent = {}, bool isClickOpenUserPanel = false,
              bool isOnlyShowFirstTexture = false);
    // Of the three together, right after Show.
    float TotalWidth() const;
    // For setting its MaxWidth.
    Held<GameLauncher::UserNicknameMediator> UserNicknameMediator() const;

private:
    bool _isShowVipOrBrisant = false;
};

} // namespace GameLauncher
