/*
 * Keeps the latest user and picks the style of the nickname from it: brisant goes before VIP, and
 * VIP before normal.
 */
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "engine/core/Numbers.h"
#include "foundation/Log.h"

namespace GameLauncher {

void UserNicknameMediator::Show(const User& user) {
    _user = user;
    Guard([this] { ShowUser(); });
}

void UserNicknameMediator::SetMaxWidth(float width) {
    // The view takes a stored width of 0 or less as unset and would measure itself again.
    if (width <= 0 || Approximately(width, MaxWidth())) return;
    View()->SetMaxWidth(width);
    if (_user) ShowUser();
}

void UserNicknameMediator::ShowUser() {
    auto& nickname = _user->nickname;
    if (nickname.empty()) {
        Log::Error(this, "Show user.nickname is null or empty!");
        // Clears the name of the user before, which would otherwise stay.
        View()->ShowNormalNickname("");
    } else if (_user->IsShowBrisant()) {
        View()->ShowBrisantNickname(nickname);
    } else if (_user->IsShowVip()) {
        View()->ShowVipNickname(nickname, _user->vipLevel);
    } else {
        View()->ShowNormalNickname(nickname);
    }
}

} // namespace GameLauncher
