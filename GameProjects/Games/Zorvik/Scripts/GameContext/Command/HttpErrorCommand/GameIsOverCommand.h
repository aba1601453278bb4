#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/tasks/Task.h"
#include "kit/net/HttpErrorCommand.h"

namespace Zorvik {

// For HttpErrorCode::GameIsOver on any request: closes the fight and says so, unless the request was of an older one
// or the fight has ended by itself.
class GameIsOverCommand : public HttpErrorCommand {
    static constexpr auto _LOG_TAG = "GameIsOverCommand";

    bool ExecuteCore(int code, const std::string& error, const Json& errorObj, const HttpParams& requestParam) override;
    static Task<> QuitFight(HttpParams request);
    static bool IsOfAnotherFight(const HttpParams& request);
};

} // namespace Zorvik
