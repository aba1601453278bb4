/*
 * Passes each duellist's data on to the widgets of a half, and widens the halves with the window.
 */
#include "Tovrin/Scripts/Views/InGame/PKView/PKView.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void PKPlayer::Show(Held<BaseMediator> parent, bool isOwn, const User& user, const std::string& elfName) {
    ViewHelper::ConnectMediator<UserPortraitMediator>(parent, _portraitView)->Show(isOwn, user.portrait);
    ViewHelper::ConnectMediator<UserNicknameMediator>(parent, _userNicknameView)->Show(user);
    ViewHelper::ConnectMediator<UserVipOrBrisantMediator>(parent, _userVipOrBrisantView)->Show(user);
    ViewHelper::ConnectMediator<ElfNameMediator>(parent, _elfNameView)->SetName(elfName);
}

void PKElf::Show(const std::string& elfCode) { _elfSkeleton->Init(elfCode, EElfAnimationType::_idle); }

void PKView::OnRectSizeChanged() {
    // The floor of 1 keeps the halves from shrinking: a view 1500 wide over a 1200 wide half gives
    // 1.25, one 1000 wide gives 1. Height grows by the same factor, which keeps the proportions.
    float zoom = std::max(1.f, GetTransform()->Size().x / BgUp->GetTransform()->Size().x);
    Halves->SetLocalScale({zoom, zoom, 1});
}

} // namespace Tovrin
