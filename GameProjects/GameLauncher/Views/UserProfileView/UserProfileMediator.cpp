/*
 * Fills a row of portrait, nickname and badge from one user by binding a mediator to each child
 * view and passing the user on. Show remembers whether there is a badge, and TotalWidth uses that
 * to add up the widths, so it answers for the latest Show.
 */
#include "GameLauncher/Views/UserProfileView/UserProfileMediator.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameLauncher/Views/UserNickname/UserVipOrBrisantMediator.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {
namespace {

float WidthOf(Ref<Component> view) {
    // Scaled, since a child may be drawn smaller than its layout size. A view that is not set
    // counts as 0.
    return view ? view->GetTransform()->Size().x * view->GetTransform()->LocalScale().x : 0;
}

} // namespace

bool UserProfileMediator::Show(const User& user, std::function<void()> portraitClickEvent, bool isClickOpenUserPanel,
                               bool isOnlyShowFirstTexture) {
    auto portrait = ViewHelper::BindMediator<CommonUserPortraitMediator>(View()->UserPortraitView);
    if (isClickOpenUserPanel)
        portrait->ShowAndClickOpenUserPanel(user, isOnlyShowFirstTexture);
    else
        portrait->Show(user.portrait, std::move(portraitClickEvent), isOnlyShowFirstTexture);
    UserNicknameMediator()->Show(user);
    auto label = ViewHelper::BindMediator<UserVipOrBrisantMediator>(View()->UserVipOrBrisantView);
    // An error in the badge gives false as well, so its view is then left out of TotalWidth.
    return _isShowVipOrBrisant = label->Show(user);
}

float UserProfileMediator::TotalWidth() const {
    auto view = View();
    // A portrait of 100, a name of 200 and a badge of 128 give 428; no spacing is added.
    return WidthOf(view->UserPortraitView) + WidthOf(view->UserNicknameView) +
           (_isShowVipOrBrisant ? WidthOf(view->UserVipOrBrisantView) : 0);
}

Held<UserNicknameMediator> UserProfileMediator::UserNicknameMediator() const {
    // The class needs its namespace here, because the method of the same name hides it.
    return ViewHelper::BindMediator<GameLauncher::UserNicknameMediator>(View()->UserNicknameView);
}

} // namespace GameLauncher
