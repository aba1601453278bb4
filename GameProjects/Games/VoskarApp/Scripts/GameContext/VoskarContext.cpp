/*
 * Starts the model viewer inside the launcher and cleans up after it. OnStart registers the
 * services, hides the launcher's top view and starts Open, which loads the model named in the
 * start parameters without holding up the start. A failure there is logged and reported to the
 * host through the bridge; OnDestroy shows the top view again.
 */
#include "VoskarApp/Scripts/GameContext/VoskarContext.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "VoskarApp/Scripts/GameContext/VoskarModel.h"
#include "VoskarApp/Scripts/VoskarClick.h"
#include "VoskarApp/Scripts/VoskarTypes.h"
#include "engine/assets/LoadModelFile.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/render/meshes/Light.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace Voskar {
namespace {
constexpr std::string_view TemplateName = "voskar";
constexpr Color AmbientGrey = Color::Rgb(0xAAAAAA);
} // namespace

void VoskarContext::OnStart() {
    // The light is read now, before the grey is set below, and put back when the context drops
    // what it keeps.
    Keep(Subscription([before = Light::Ambient()] { Light::SetAmbient(before); }));
    AutoRegistModelService(VoskarTypes());
    // The host may have closed the viewer as soon as it was given the listener.
    if (Status() != STATUS_STARTED) return;
    setAllCanvasVisible(false);
    Light::SetAmbient(AmbientGrey);
    // The back key is the host's affair here, whatever an earlier game has left in the slot.
    Launcher::Service<AppBridgeService>()->OnAndroidBackPressedEvent.Clear();
    Forget(Open(Launcher::Model<GameStartParamsModel>()->ExtraJson(), Token()));
}

Task<> VoskarContext::Open(std::string extra, CancellationToken token) {
    if (extra.empty()) co_return sendLoadFailedMsg("Voskar model path is empty:");
    try {
        // Bad JSON, a failed load and a wrong scene name arrive here as exceptions, while the
        // other failures report themselves and return normally. The host therefore hears of each
        // failure once.
        co_await ShowModel(extra, token);
    } catch (const std::exception& error) {
        Log::Exception(error);
        GetModel<VoskarModel>()->Bridge().onLoadFailed("Load Model " + extra + " error:" + error.what() + "\n" +
                                                       Origin(error));
    }
}

Task<> VoskarContext::ShowModel(std::string extra, CancellationToken token) {
    auto parameters = Json::Parse(extra);
    if (!parameters.IsObject()) throw Error("The start parameters are no JSON object");
    if (!parameters.Has("filePath")) co_return sendLoadFailedMsg("Extra not contain filePath:" + extra);

    auto model = co_await LoadModelFile(parameters["filePath"].AsText(), token);
    if (!model) co_return sendLoadFailedMsg("Load voskar model is empty:" + extra);
    // Only a file whose scene is named voskar is accepted, and this is checked before anything is
    // placed in the scene.
    if (model->Name() != TemplateName)
        throw Error(Format("The file's scene is '{}', not '{}'", model->Name(), TemplateName));

    auto root = model->Instantiate(nullptr);
    root->SetName(std::string(TemplateName));
    root->GetOrAdd<VoskarClick>();
    GetModel<VoskarModel>()->SetInitMatrix(parameters["modeMatrix"].AsText());
    // The start view is closed last, so it stays when loading fails.
    TopView::Instance()->CloseView("SimulateStartGameView", false);
}

void VoskarContext::OnDestroy() { setAllCanvasVisible(true); }

void VoskarContext::sendLoadFailedMsg(const std::string& errMsg) {
    Log::Error("VoskarContext", errMsg);
    GetModel<VoskarModel>()->Bridge().onLoadFailed(errMsg);
}

void VoskarContext::setAllCanvasVisible(bool isVisible) {
    // The top view may be absent, in which case there is nothing to switch.
    if (auto top = TopView::Instance()) top->Owner()->SetActive(isVisible);
}

} // namespace Voskar
