/*
 * Supplies the shared notice board with this game's notices and keeps the home's red dot in step
 * with what has been read. The back key does the same as the close button.
 */
#include "Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"

namespace Zorvik {

Task<CommonResult<NoticeListData>> NoticeMediator::RequestNoticeListData(CancellationToken token, bool isShowLoading) {
    return Game::Command<GetNoticesCommand>(token)->Execute(isShowLoading);
}

void NoticeMediator::SaveReadNoticeId(int noticeId) {
    BaseNoticeMediator::SaveReadNoticeId(noticeId);
    // The base call comes first, so that the dot is worked out with this notice already counted as
    // read.
    ZorvLobbyManager::SetRedState(RedPointNodeDefine::ZorvHome_Notice, NoticeModel()->IsShowRedPoint(Notices()));
}

bool NoticeMediator::OnAndroidBackPressed() {
    OnClickCloseBtn({});
    return true;
}

} // namespace Zorvik
