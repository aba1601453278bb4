/*
 * Names the server paths of this game and sends typed requests to them. Get and Post take their
 * parameters by value, let OfGame add the game's name, pass them to HttpService, and tie the
 * resulting task to Game::Token(). The paths are plain strings, so the compiler does not notice
 * when one ending in _Post is handed to Get: the suffix has to be matched by hand.
 */
#pragma once
#include "GameLauncher/GameLauncherContext.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "kit/net/HttpService.h"

namespace Quillmarsh {

namespace RequestDefine {
inline constexpr auto UserData_Get = "/v2/api/game/user/data";
// The same path as UserData_Get; only the HTTP method tells reading from saving.
inline constexpr auto SaveUserData_Post = "/v2/api/game/user/data";
inline constexpr auto Products_Get = "/v2/api/game/products";
inline constexpr auto BuyProduct_Post = "/v2/api/game/product";
inline constexpr auto Ranklist_Get = "/v2/api/game/rank";
inline constexpr auto ReportEvent_Post = "/v2/api/game/event/report";
inline constexpr auto PostcardDot_Get = "/v2/api/game/postcard/home";
inline constexpr auto PostcardSeries_Get = "/v2/api/game/postcard/list";
inline constexpr auto SeriesDetail_Get = "/v2/api/game/postcard/series";
inline constexpr auto PostcardReceive_Get = "/v2/api/game/postcard/received";
inline constexpr auto PostcardDetails_Get = "/v2/api/game/postcard/details";
inline constexpr auto PostcardInfo_Get = "/v2/api/game/postcard/info";
inline constexpr auto PostcardView_Post = "/v2/api/game/postcard/view";
inline constexpr auto AttainPostcard_Post = "/v2/api/game/postcard/postcard";
inline constexpr auto SendPostcard_Post = "/v2/api/game/postcard/send";
inline constexpr auto GetSeriesAward_Post = "/v2/api/game/postcard/series/award";
inline constexpr auto GetDailyTaskNotification_Get = "/v2/api/game/daily/task/notification";
inline constexpr auto GetDailyTasks_Get = "/v2/api/game/daily/tasks";
inline constexpr auto PostDailyTaskReceive_Post = "/v2/api/game/daily/task/receive";
} // namespace RequestDefine

// A request of this game. It fails as those of HttpService do. When the game closes, whoever waits is cancelled, so
// that no reply reaches a game that is gone, or the next one.
namespace GameRequest {

// Works on its own copy, so the caller's parameters stay as they were. An entry "game" that is
// already there is overwritten.
inline HttpParams OfGame(HttpParams params) {
    params["game"] = "Quillmarsh";
    return params;
}

// The token is read when the call is made, which binds the request to the game open at that
// moment.
template <class T> Task<T> Get(const char* path, HttpParams params = {}) {
    return Attach(Launcher::Service<HttpService>()->GET<T>(path, OfGame(std::move(params))), Game::Token());
}

template <class T> Task<T> Post(const char* path, HttpParams params = {}) {
    return Attach(Launcher::Service<HttpService>()->POST<T>(path, OfGame(std::move(params))), Game::Token());
}

} // namespace GameRequest

} // namespace Quillmarsh
