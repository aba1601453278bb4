/*
 * Writes the fight's log lines under the shared tag, data and resource faults as errors and phase
 * timing as information.
 */
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"

namespace Zorvik {

void ZorvikFightLog::UserIdError(int64_t userId) {
    auto model = ZorvikFightModel::Ins();
    // An absent player prints as 0: with first 12, no second and 99 from the server, the line
    // shows 12, 0 and 99.
    auto idOf = [](const Held<PlayerData>& player) { return player ? player->UserId() : 0; };
    Error("[服务器下发的用户id异常]  先手用户Id：", idOf(model->FirstPlayerInfo), "  后手用户Id：",
          idOf(model->SecondPlayerInfo), "  服务器下发的用户Id：", userId);
}

void ZorvikFightLog::DataIsNullError(std::string_view typeName) {
    Error("[服务器下发的数据异常]    数据Name：", typeName);
}

void ZorvikFightLog::ResError(std::string_view resName) { Error("[资源异常]  资源不存在，请检查! resName：", resName); }

void ZorvikFightLog::TimeNotStart(std::string_view operation, int64_t currentTime, int64_t serverStartTime) {
    Log::Info(Tag, operation, "还未开始!   currentTime：", currentTime, "   serverStartTime：", serverStartTime);
}

// Despite its name it logs at info level, and so passes Tag itself.
void ZorvikFightLog::TimeoutError(std::string_view operation, int64_t currentTime, int64_t serverEndTime) {
    Log::Info(Tag, operation, "已超时!   currentTime：", currentTime, "   serverEndTime：", serverEndTime);
}

} // namespace Zorvik
