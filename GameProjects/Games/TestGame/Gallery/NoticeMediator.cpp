/*
 * Fetches the notices for the shared board and lets the back key close it.
 */
#include "GameProjects/Games/TestGame/Gallery/NoticeMediator.h"
#include "GameProjects/GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "kit/net/HttpService.h"

namespace TestGame {

Task<CommonResult<NoticeListData>> NoticeMediator::RequestNoticeListData(CancellationToken token, bool isShowLoading) {
    // Empty unless loading is to be shown. It lives outside the try block, so the hold lasts
    // through the request and ends on success and failure alike.
    std::optional<LoadingHold> loading;
    if (isShowLoading) loading.emplace(this);
    try {
        auto http = Launcher::Service<HttpService>();
        co_return Success(co_await http->GET<NoticeListData>("/v3/api/testgame/notices", {}, token));
    } catch (const HttpRequestException& error) {
        // Only a failed request becomes a result; other exceptions reach the caller.
        co_return Failure(error);
    }
}

bool NoticeMediator::OnAndroidBackPressed() {
    OnClickCloseBtn(nullptr);
    return true;
}

} // namespace TestGame
