/*
 * Offers a panel for starting games, filled in from the world. The host's state drives it: when
 * the game layer is initialized or a game closes, showing the panel is deferred to the frame. The
 * subscription ends at the next reset, and the world must live until then.
 */
#include "setup/StartPanel.h"
#include "GameLauncher/DevTools/SimulateStartGameView.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "engine/io/OnNextReset.h"
#include "engine/tasks/Frame.h"
#include "kit/net/KestoEnv.h"

namespace Setup {

using namespace GameLauncher;

namespace {

void ShowPanel(StandIns::World& world) {
    Launcher::Model<GameConfigModel>()->SetIsBridge(false);

    SceneObject::Create("SimulateStartGame")->Add<SimulateStartGame>();
    auto panel = TopView::Instance()->GetView<SimulateStartGameView>(SimulateStartGameView::ViewName, false);
    // Only the value Common is replaced; another choice stays as it is.
    if (panel->Dd_ChooseGame->Value() == int(EGameName::Common))
        panel->Dd_ChooseGame->SetValue(int(EGameName::TestGame));
    panel->Dd_ChooseEnv->SetValue(int(KestoEnv::GetEnvType(world.settings.environment)));
    // A stored token is of no use: each world has its own keys.
    panel->If_InputToken->SetText(world.host.requests.Token());
    panel->If_InputUserId->SetText(std::to_string(world.settings.user.userId));
}

} // namespace

void UseStartPanel(StandIns::World& world) {
    // Shared, because the reset callback below keeps a copy, which holds the subscription after
    // this function returns.
    auto following = std::make_shared<Subscription>(world.host.State().Subscribe([&world](auto state) {
        using enum StandIns::GameLayerState;
        if (state == StartGame) world.host.Tell("onOstrelPageCreated");
        // Deferred, so that the panel is not built inside the state's own notification.
        if (state == Initialized || state == CloseGame) frame.Defer([&world] { ShowPanel(world); });
    }));
    OnNextReset([following] { following->Dispose(); });
}

} // namespace Setup
