#pragma once
#include "GameLauncher/Common/BaseNotice/NoticeData.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Errors are logged.

// Fetches the notices quietly, and when the first of them is new opens the board, as soon as nothing covers the home.
// It does not wait for that.
class AutoOpenNoticeViewCommand : public BaseCommandAsync<> {
    Task<> ExecuteCore() override;
    static Task<> OpenWhenSeen(NoticeListData noticeList);
};

// Shows the board over the home, until the user has closed it. Without notices the board fetches them.
class OpenNoticeCommand : public BaseCommandAsync<NoticeListData> {
    Task<> ExecuteCore(NoticeListData noticeList) override;
};

} // namespace Zorvik
