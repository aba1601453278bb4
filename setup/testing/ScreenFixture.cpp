/*
 * Before each test, runs the empty game in English and adds one canvas that carries the global
 * view.
 */
#include "setup/testing/ScreenFixture.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasScaler.h"

namespace GameLauncher {

void ScreenFixture::SetUp() {
    // Comes first, for it boots the launcher whose model the next line changes.
    game = RunGame("en");
    Launcher::Model<GameConfigModel>()->SetIsBridge(false);
    auto canvas = SceneObject::Create("Overlays");
    canvas->Add<Canvas>();
    canvas->Add<CanvasScaler>();
    globalView = canvas->Add<GameGlobalView>()->Mediator();
}

} // namespace GameLauncher
