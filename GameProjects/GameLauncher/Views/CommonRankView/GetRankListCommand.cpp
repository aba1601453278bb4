/*
 * Asks the server for one board of the running game and returns nullopt when that fails, so the
 * caller tests the result instead of catching.
 */
#include "GameLauncher/Views/CommonRankView/GetRankListCommand.h"
#include "GameLauncher/Define/EGameName.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {

Task<std::optional<RankListData>> GetRankListCommand::ExecuteCore(RankType type, RankRange range,
                                                                  RankPeriodType period) {
    try {
        std::string game = Launcher::Model<RunningGameModel>()->RunningGame()->GameId();
        if (game == EnumName(EGameName::Common)) {
            Log::Error("当前游戏异常！请检查游戏状态，gameName: ", game);
            co_return std::nullopt;
        }
        // The names are sent in lower case: RankRange::World goes out as "world".
        HttpParams query{{"game", game},
                         {"type", ToLower(EnumName(type))},
                         {"range", ToLower(EnumName(range))},
                         {"periodType", ToLower(EnumName(period))}};
        auto http = Launcher::Service<HttpService>();
        co_return co_await http->GET<std::optional<RankListData>>("/v2/api/game/rank", query, Token());
    } catch (const HttpRequestException&) {
    } catch (const std::exception& error) {
        // An HttpRequestException ends in nullopt without an entry here; other errors, such as a
        // reply that cannot be read, are logged first.
        Log::Exception(error);
    }
    co_return std::nullopt;
}

} // namespace GameLauncher
