/*
 * Turns the server's reply into the list of saves that can be shown, and a time in seconds into a
 * phrase.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "foundation/Log.h"

namespace Zorvik {

std::string LoadGameModel::DurationText(float seconds) {
    using namespace LanguageKey;
    constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
    // Exactly one day is still told in hours: 86400 gives 24 hours, and 259200 gives 3 days.
    // Fractions are cut off, so 3599 gives 59 minutes.
    if (seconds > Day) return Game::Text(Days, int(seconds / Day));
    if (seconds >= Hour) return Game::Text(Hours, int(seconds / Hour));
    return Game::Text(Minutes, int(seconds / Minute));
}

const GetArchivesResponseData& LoadGameModel::UpdateData(GetArchivesResponseData response) {
    auto tables = Game::Model<Tables>();
    // Comes first because it can raise an Error, and the old list must then stay.
    _saveDays = DurationText(tables->TbGlobalConfig.Get("G_051").Values);
    std::erase_if(response.list, [&](const ArchiveListItem& save) {
        if (tables->TbLevelConfig.GetOrDefault(save.levelId)) return false;
        Log::Error("LoadGameModel",
                   Format("存档的关卡配置不存在, 已排除该条存档: levelId={}, playId={}", save.levelId, save.playId));
        return true;
    });
    return _archives = std::move(response);
}

} // namespace Zorvik
