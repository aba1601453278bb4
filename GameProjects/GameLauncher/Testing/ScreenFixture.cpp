/*
 * Starts the game in English with the bridge switched off, builds an overlay canvas that carries
 * the global view, and lets a test tap a component at the centre of its screen rectangle.
 */
#include "GameProjects/GameLauncher/Testing/ScreenFixture.h"
#include "GameProjects/GameLauncher/Model/GameConfigModel.h"
#include "GameProjects/GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Input.h"

namespace GameLauncher {

void ScreenFixture::SetUp() {
    game = RunGame("en");
    Launcher::Model<GameConfigModel>()->SetIsBridge(false);
    auto canvas = SceneObject::Create("Overlays");
    canvas->Add<Canvas>();
    canvas->Add<CanvasScaler>();
    globalView = canvas->Add<GameGlobalView>()->Mediator();
}

void ScreenFixture::Tap(Ref<Component> target) {
    Vec2 point = HitTest::ScreenRect(*target->GetTransform()).Center();
    // Both are fed before a frame runs, at one point, so they form one tap.
    Input::Feed::Press(point);
    Input::Feed::Release(point);
    Testing::StepFrames(2);
}

} // namespace GameLauncher
