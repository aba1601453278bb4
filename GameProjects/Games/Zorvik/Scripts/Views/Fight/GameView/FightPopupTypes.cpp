#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementRankUpMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightPopupTypes() {
    return {
        Declare<PopupSaveView>(),
        Declare<PopupSaveMediator>(ViewInfoAttribute{"PopupSaveView", &TypeOf<PopupSaveView>()}),
        Declare<LoadSaveView>(),
        Declare<LoadSaveMediator>(ViewInfoAttribute{"LoadSaveView", &TypeOf<LoadSaveView>()}),
        Declare<WaitReviveView>(),
        Declare<WaitReviveMediator>(ViewInfoAttribute{"WaitReviveView", &TypeOf<WaitReviveView>()}),
        Declare<GameSettingToggleUI>(),
        Declare<GameSettingView>(),
        Declare<GameSettingMediator>(ViewInfoAttribute{"GameSettingView", &TypeOf<GameSettingView>()}),

        Declare<SettlementPlayerItem>(),
        Declare<SettlementStatusPanel>(),
        Declare<SettlementTeamInfoItem>(),
        Declare<SettlementTeamStatusPanel>(),
        Declare<SettlementClearComboItem>(),
        Declare<SettlementClearInfoItem>(),
        Declare<SettlementClearStatusPanel>(),
        Declare<ZorvSettlementView>(),
        Declare<ZorvSettlementMediator>(
            ViewInfoAttribute{"ZorvSettlementView", &TypeOf<ZorvSettlementView>(), false, "", true}),
        Declare<ZorvSettlementRankUpView>(),
        Declare<ZorvSettlementRankUpMediator>(
            ViewInfoAttribute{"ZorvTotalRankUpView", &TypeOf<ZorvSettlementRankUpView>(), false, "", true}),
        Declare<ZorvSettlementFriendRankUpMediator>(
            ViewInfoAttribute{"ZorvFriendRankUpView", &TypeOf<ZorvSettlementRankUpView>(), false, "", true}),
    };
}

} // namespace Zorvik
