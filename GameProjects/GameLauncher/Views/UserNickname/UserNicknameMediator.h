#pragma once
#include "GameLauncher/Views/UserNickname/UserNicknameView.h"
#include "framework/view/BaseMediator.h"
#include "kits/data/User.h"

namespace GameLauncher {

// A user's nickname, in the style of the membership that the user shows.
class UserNicknameMediator : public MediatorOf<UserNicknameView> {
public:
    // Errors are logged, as is an empty nickname.
    void Show(const User& user);

    float MaxWidth() const { return View()->MaxWidth(); }
    // Fits the name that is shown again. A width of 0 or less is ignored.
    void SetMaxWidth(float width);

protected:
    void OnDestroy() override { _user.reset(); }

private:
    void ShowUser();

    std::optional<User> _user;
};

} // namespace GameLauncher
