/*
 * Fetches the notices and opens their board over the home when there is news. The automatic
 * command ends as soon as the reply is dealt with; the opening runs on by itself and waits until
 * the player can see the home.
 */
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/NoticeCommands.h"
#include "GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {
namespace {

bool HasNews(const NoticeListData& list) {
    // The first notice alone decides, by its publish time. The test for an empty list must come
    // first, for front() needs an element.
    return !list.notices.empty() &&
           Game::Model<NoticeModel>()->IsNewNoticePublishTime(list.notices.front().publishTime);
}

} // namespace

Task<> AutoOpenNoticeViewCommand::ExecuteCore() {
    auto token = Token();
    try {
        auto [isCancelled, reply] = co_await Quiet(Context()->GetCommand<GetNoticesCommand>(token)->Execute(false));
        // A cancelled or refused fetch opens nothing. The reply is looked at only when the wait
        // was not cancelled.
        if (!isCancelled && reply.IsSuccess() && HasNews(reply.Value())) Forget(OpenWhenSeen(reply.Value()));
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

Task<> AutoOpenNoticeViewCommand::OpenWhenSeen(NoticeListData noticeList) {
    auto home = ViewHelper::GetMediator<ZorvHomeMediator>();
    if (!home) co_return;
    co_await UntilSeen(home);
    // They may have been read meanwhile.
    if (HasNews(noticeList)) co_await Game::Command<OpenNoticeCommand>()->Execute(noticeList);
}

Task<> OpenNoticeCommand::ExecuteCore(NoticeListData noticeList) {
    try {
        auto board = ViewHelper::LoadSubView<ZorvHomeMediator, NoticeMediator>();
        // Caught just below, so a missing home is logged and the command still ends normally.
        if (!board) throw Error("There is no home to show the notices over");
        co_await board->Show(noticeList.notices);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

} // namespace Zorvik
