#pragma once
#include "GameLauncher/Common/View/OpenBuiltinView.h"
#include "GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Opens a game's initial loading screen from the built-in layout at that path, or the usual one for an empty path, and
// ends when it closes. An error is logged, and ends it normally.
template <std::derived_from<IShowInitLoading> TMediator = InitLoadingMediator>
class OpenInitLoadingCommand : public BaseCommandAsync<std::string, Held<BaseMediator>, InitLoadingData> {
    Task<> ExecuteCore(std::string prefabResourcesPath, Held<BaseMediator> parent, InitLoadingData data) override {
        if (prefabResourcesPath.empty()) prefabResourcesPath = "InitLoading/InitLoadingView";
        try {
            co_await OpenBuiltinView<TMediator>(prefabResourcesPath, parent)->ShowInitLoading(data, Token());
        } catch (const std::exception& error) {
            Log::Exception(error);
        }
    }
};

} // namespace GameLauncher
