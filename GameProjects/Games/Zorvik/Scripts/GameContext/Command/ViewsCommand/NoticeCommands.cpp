#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ViewsCommand/NoticeCommands.h"
#include "GameProjects/GameLauncher/Common/BaseNotice/NoticeModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

Task<> AutoOpenNoticeViewCommand::ExecuteCore() {
    auto token = Token();
    try {
        auto [isCancelled, reply] = co_await Quiet(Context()->GetCommand<GetNoticesCommand>(token)->Execute(false));
        if (isCancelled || !reply.IsSuccess() || reply.Value().notices.empty()) co_return;
        if (Band::Model<NoticeModel>()->IsNewNoticePublishTime(reply.Value().notices.front().publishTime))
            Forget(Context()->GetCommand<OpenNoticeCommand>(token)->Execute(reply.Value()));
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

Task<> OpenNoticeCommand::ExecuteCore(NoticeListData noticeList) {
    try {
        auto board = ViewHelper::LoadSubView<ZorvHomeMediator, NoticeMediator>(false);
        if (!board) throw Error("There is no home to show the notices over");
        co_await board->Show(noticeList.notices);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
}

} // namespace Zorvik
