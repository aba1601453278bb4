#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/DailyTask/TaskRecords.h"
#include "engine/core/Strings.h"

namespace Zorvik {

class DailyTaskService : public LobbyService {
public:
    Task<GetTasksResponseData> GetTasks(CancellationToken token) {
        return Http()->GET<GetTasksResponseData>(Path("tasks"), HttpParams::None(), token);
    }
    Task<PostReceiveResponseData> PostReceive(std::vector<std::string> taskIds, CancellationToken token) {
        return Http()->POST<PostReceiveResponseData>(Path("task/rewards/receive"), {{"taskId", Join(taskIds, ",")}},
                                                     token);
    }
};

} // namespace Zorvik
