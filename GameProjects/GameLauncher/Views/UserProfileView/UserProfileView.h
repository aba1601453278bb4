/*
 * Holds references to three child views and adds no methods; FIELDS names those same references
 * again.
 */
#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "GameLauncher/Views/UserNickname/UserNicknameView.h"
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantView.h"

namespace GameLauncher {

class UserProfileView : public BaseView {
public:
    Ref<CommonUserPortraitView> UserPortraitView;
    // Qualified because the member takes the type's own name, which inside the class then means
    // the member.
    Ref<GameLauncher::UserNicknameView> UserNicknameView;
    Ref<GameLauncher::UserVipOrBrisantView> UserVipOrBrisantView;

    FIELDS(UserPortraitView, UserNicknameView, UserVipOrBrisantView)
};

} // namespace GameLauncher
