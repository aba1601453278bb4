/*
 * Boils the IM status down to a yes or no, so that any status but Connected counts as offline, and
 * passes it on; the match model may be absent.
 */
#include "Tovrin/Scripts/FightContext/Network/IMCommand/TIMNetworkStatusCommand.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "kit/bridge/im/TIMBridge.h"

namespace Tovrin {

void TIMNetworkStatusCommand::ExecuteCore(int status) {
    using Kesto::Kit::TIM::IMStatus::Connected;
    Game::Model<NetStatusModel>()->SetStatus(ENetChannel::IM, status == Connected);
    if (auto match = Game::Model<MatchModel>()) match->SetIMConnect(status == Connected);
}

} // namespace Tovrin
