/*
 * Joins the game to the host's plug-in: OnStart hands it a listener, requests go out through the
 * plug-in, and OnDestroy takes both down.
 */
#include "Quillmarsh/Scripts/GameContext/GameBridge/GameBridgeService.h"
#include "engine/tasks/TaskSource.h"
#include "foundation/Log.h"

namespace Quillmarsh {

void GameBridgeService::OnStart() {
    _plugin = HostObject(AndroidClassName);
    _listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelFendrelListener");
    // The handler is set before initialize, so a tap reported at once finds it. It captures this,
    // hence the Disconnect in OnDestroy.
    _listener->On("openPostcard", [this](int postcardId) { OnAppOpenPostCardEvent(postcardId); });
    _plugin.Call("initialize", _listener);
}

void GameBridgeService::OnDestroy() {
    OnAppOpenPostCardEvent.Clear();
    if (_listener) _listener->Disconnect();
    // The exchange empties _plugin first, so a later OpenRanking does nothing.
    if (auto plugin = std::exchange(_plugin, {})) plugin.Call("release");
}

Task<bool> GameBridgeService::SharePostcard(int id) {
    TaskSource<bool> answer;
    auto callback = HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppFendrelCallback");
    callback->On("onShareResult", [answer](bool isSent) { answer.Complete(isSent); });
    _sharing.Ask(callback);
    try {
        _plugin.Call("sharePostcard", id, callback);
    } catch (const std::exception& error) {
        Log::Error("GameBridgeService SharePostcard", "SharePostcard Failed:", error);
        // Passes the failure to whoever awaits the answer, who would otherwise wait for a
        // callback.
        answer.Fail(std::current_exception());
    }
    return Attach(answer.Task(), Token());
}

void GameBridgeService::OpenRanking() const {
    if (_plugin) _plugin.Call("openRanking");
}

} // namespace Quillmarsh
