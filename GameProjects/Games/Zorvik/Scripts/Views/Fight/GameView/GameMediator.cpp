#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/BossData.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

// PENDING
void GameMediator::InitData() {
    if (_player) return;
    _cardList = ViewHelper::ConnectMediator<Zorvik::CardListMediator>(Self(), View()->CardListView);
    _player = ViewHelper::ConnectMediator<Zorvik::PlayerMediator>(Self(), View()->PlayerView);
    _selectCard = ViewHelper::ConnectMediator<Zorvik::SelectCardMediator>(Self(), View()->SelectCardView);
    _function = ViewHelper::ConnectMediator<Zorvik::FunctionMediator>(Self(), View()->FunctionView);
}

Task<> GameMediator::ShowBossBloodChangeTween(int64_t bossDeductHp, std::string, std::vector<EraseInfo>, bool,
                                              CancellationToken) {
    ZorvikFightModel::Ins()->BossData->BossDeductHp(bossDeductHp);
    return CompletedTask();
}

Task<> GameMediator::ShowPlayerBloodChangeTween(int playerDeductedHp, CancellationToken) {
    ZorvikFightModel::Ins()->PlayerDeductedHp(playerDeductedHp);
    return CompletedTask();
}

} // namespace Zorvik
