/*
 * Feeds the base class its notices through GetNoticeCommand, handing on the token and loading flag
 * it was given, and makes Android's back key run the base's close-click handler, answering true
 * each time.
 */
#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"

namespace Tovrin {

// The shared notice board with this game's notices.
class NoticeMediator : public BaseNoticeMediator, public IMediatorAndroidBackPressedEvent {
    Task<CommonResult<NoticeListData>> RequestNoticeListData(CancellationToken token, bool isShowLoading) override {
        return Game::Command<GetNoticeCommand>(token)->Execute(isShowLoading);
    }

    bool OnAndroidBackPressed() override {
        OnClickCloseBtn({});
        return true;
    }
};

} // namespace Tovrin
