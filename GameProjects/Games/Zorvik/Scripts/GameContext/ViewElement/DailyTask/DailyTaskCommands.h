#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/TaskRecords.h"

namespace Zorvik {

// Fetches the tasks into DailyTaskModel.
class GetTasksCommand : public RequestCommand<GetTasksResponseData> {
public:
    explicit GetTasksCommand(RequestManners manners = Manners::Asks.Shown().Logged()) : RequestCommand(manners) {}

private:
    Task<CommonResult<GetTasksResponseData>> Request() override;
};
// Unseen, for a command that tells the player itself.
class RenewTasksCommand : public GetTasksCommand {
public:
    RenewTasksCommand() : GetTasksCommand(Manners::Asks) {}
};

// Claims the rewards of those tasks, and shows all but dried fish in the reward pop-up, unless the lobby's views were
// closed meanwhile. It succeeds when the server has agreed, whatever goes wrong afterwards, and also when the tasks
// show so after a lost answer. A claim that fails has fetched the tasks anew.
class PostReceiveCommand : public RequestCommand<PostReceiveResponseData, std::vector<std::string>> {
public:
    PostReceiveCommand() : RequestCommand(Manners::Changes.Shown().Logged()) {}

private:
    Task<CommonResult<PostReceiveResponseData>> Request(std::vector<std::string> taskIds) override;
    Task<PostReceiveResponseData> Claim(std::vector<std::string> taskIds);
    Task<> ShowAwards(std::vector<AwardInfo> awards, CancellationToken opening);
};

} // namespace Zorvik
