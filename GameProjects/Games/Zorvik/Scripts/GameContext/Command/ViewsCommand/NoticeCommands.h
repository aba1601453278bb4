#pragma once
#include "GameProjects/GameLauncher/Common/BaseNotice/NoticeData.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Errors are logged.

// Fetches the notices quietly, and opens the board when the first of them is new. It does not wait for the board.
class AutoOpenNoticeViewCommand : public BaseCommandAsync<> {
    Task<> ExecuteCore() override;
};

// Shows the board over the home, until the user has closed it. Without notices the board fetches them.
class OpenNoticeCommand : public BaseCommandAsync<NoticeListData> {
    Task<> ExecuteCore(NoticeListData noticeList) override;
};

} // namespace Zorvik
