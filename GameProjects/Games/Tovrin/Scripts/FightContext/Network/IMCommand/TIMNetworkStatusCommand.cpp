#include "GameProjects/Games/Tovrin/Scripts/FightContext/Network/IMCommand/TIMNetworkStatusCommand.h"
#include "GameProjects/GameLauncher/Model/NetStatusModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "kit/bridge/im/TIMBridge.h"

namespace Tovrin {

void TIMNetworkStatusCommand::ExecuteCore(int status) {
    using Kesto::Kit::TIM::IMStatus::Connected;
    Quiz::Model<NetStatusModel>()->SetStatus(ENetChannel::IM, status == Connected);
    if (auto match = Quiz::Model<MatchModel>()) match->SetIMConnect(status == Connected);
}

} // namespace Tovrin
