#pragma once
#include "GameProjects/GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameProjects/GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "GameProjects/Games/TestGame/TestGameModule.h"

namespace TestGame {

// All that a game adds to the shared notice board.
class NoticeMediator : public BaseNoticeMediator, public IMediatorAndroidBackPressedEvent {
    Task<CommonResult<NoticeListData>> RequestNoticeListData(CancellationToken token, bool isShowLoading) override;
    bool OnAndroidBackPressed() override;
};

} // namespace TestGame
