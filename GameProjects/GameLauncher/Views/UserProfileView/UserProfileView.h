#pragma once
#include "GameProjects/GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "GameProjects/GameLauncher/Views/UserNickname/UserNicknameView.h"
#include "GameProjects/GameLauncher/Views/UserNickname/UserVipOrBrisantView.h"

namespace GameLauncher {

class UserProfileView : public BaseView {
public:
    Ref<CommonUserPortraitView> UserPortraitView;
    Ref<GameLauncher::UserNicknameView> UserNicknameView;
    Ref<GameLauncher::UserVipOrBrisantView> UserVipOrBrisantView;

    FIELDS(UserPortraitView, UserNicknameView, UserVipOrBrisantView)
};

} // namespace GameLauncher
