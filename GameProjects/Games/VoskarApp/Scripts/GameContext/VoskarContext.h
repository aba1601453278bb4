#pragma once
#include "GameLauncher/GameBaseContext.h"
#include "VoskarApp/Scripts/VoskarModule.h"

namespace Voskar {

// Loads the model that the host names in its extra JSON: {"filePath": "…", "modeMatrix": […]}. After a failure, which
// the host is told of, the viewer stays open and empty until the host closes it.
class VoskarContext : public GameBase::GameBaseContext {
    void OnStart() override;
    void OnDestroy() override;

    Task<> Open(std::string extra, CancellationToken token);
    Task<> ShowModel(std::string extra, CancellationToken token);
    void sendLoadFailedMsg(const std::string& errMsg);
    static void setAllCanvasVisible(bool isVisible);
};

} // namespace Voskar
