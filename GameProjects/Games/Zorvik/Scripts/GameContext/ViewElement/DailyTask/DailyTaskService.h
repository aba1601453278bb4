/*
 * Asks the server for the daily tasks and sends the claims for their rewards.
 */
#pragma once
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/TaskRecords.h"
#include "engine/core/Strings.h"

namespace Zorvik {

class DailyTaskService : public LobbyService {
public:
    Task<GetTasksResponseData> GetTasks(CancellationToken token) {
        return Http()->GET<GetTasksResponseData>(Path("tasks"), HttpParams::None(), token);
    }
    Task<PostReceiveResponseData> PostReceive(std::vector<std::string> taskIds, CancellationToken token) {
        // All ids travel in the one field taskId, parted by commas: {"t1", "c1"} is sent as
        // "t1,c1", so an id must not contain a comma itself.
        return Http()->POST<PostReceiveResponseData>(Path("task/rewards/receive"), {{"taskId", Join(taskIds, ",")}},
                                                     token);
    }
};

} // namespace Zorvik
