#pragma once
#include "GameProjects/GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameProjects/GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"

namespace Tovrin {

// The shared notice board with this game's notices.
class NoticeMediator : public BaseNoticeMediator, public IMediatorAndroidBackPressedEvent {
    Task<CommonResult<NoticeListData>> RequestNoticeListData(CancellationToken token, bool isShowLoading) override {
        return Quiz::Command<GetNoticeCommand>(token)->Execute(isShowLoading);
    }

    bool OnAndroidBackPressed() override {
        OnClickCloseBtn({});
        return true;
    }
};

} // namespace Tovrin
