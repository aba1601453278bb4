/*
 * Lists the view types of the fight's popups and of the settlement for registration. Plain types
 * go through Types in groups, while a mediator that needs view settings gets a Declare of its own.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementRankUpMediator.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

// The three declared mediators are full screen. The two for a rank-up also name their asset, since
// they open different ones: ZorvTotalRankUpView and ZorvFriendRankUpView. A mediator moved into a
// Types group would lose these settings.
TypeList FightPopupTypes() {
    return {
        Types<PopupSaveView, PopupSaveMediator, LoadSaveView, LoadSaveMediator, WaitReviveView, WaitReviveMediator,
              GameSettingToggleUI, GameSettingView, GameSettingMediator, SettlementPlayerItem, SettlementStatusPanel,
              SettlementTeamInfoItem, SettlementTeamStatusPanel, SettlementClearComboItem, SettlementClearInfoItem,
              SettlementClearStatusPanel, ZorvSettlementView>(),
        Declare<ZorvSettlementMediator>(ViewInfoAttribute{.IsFullscreen = true}),
        Types<ZorvSettlementRankUpView>(),
        Declare<ZorvSettlementRankUpMediator>(
            ViewInfoAttribute{.AssetAddress = "ZorvTotalRankUpView", .IsFullscreen = true}),
        Declare<ZorvSettlementFriendRankUpMediator>(
            ViewInfoAttribute{.AssetAddress = "ZorvFriendRankUpView", .IsFullscreen = true}),
    };
}

} // namespace Zorvik
