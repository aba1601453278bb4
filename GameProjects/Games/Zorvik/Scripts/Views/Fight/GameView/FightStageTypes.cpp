#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BossBloodEffect.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BloodEffect/DamageBonus.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsInfo.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FightBgView/FightBgMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Figures/BossBubbleUI.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameStage/GameStageState.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PlayerView/SeatBubbles.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankPreviousItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankShowMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/TopView/TextRotate.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/TopView/TotalDamageUI.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightStageTypes() {
    return {
        Declare<GameView>(),
        Declare<GameMediator>(ViewInfoAttribute{"GameView", &TypeOf<GameView>(), false, "", true}),
        Declare<GameTopView>(),
        Declare<GameTopMediator>(ViewInfoAttribute{"GameTopView", &TypeOf<GameTopView>()}),
        Declare<EnvironmentView>(),
        Declare<EnvironmentMediator>(ViewInfoAttribute{"EnvironmentView", &TypeOf<EnvironmentView>()}),
        Declare<FightBgView>(),
        Declare<FightBgMediator>(ViewInfoAttribute{"FightBgView", &TypeOf<FightBgView>()}),
        Declare<FightBossUI>(),
        Declare<BossBubbleUI>(),
        Declare<FightCatUI>(),
        Declare<PlayerView>(),
        Declare<PlayerItem>(),
        Declare<SeatBubbles>(),
        Declare<BossBloodEffect>(),
        Declare<PlayerBloodEffect>(),
        Declare<BloodEffect>(),
        Declare<CardDamageBonus>(),
        Declare<DamageBonus>(),
        Declare<PlayerDamageBonus>(),
        Declare<PlayerDamageBonusItem>(),
        Declare<GameStageState>(),
        Declare<TotalDamageUI>(),
        Declare<TextRotate>(),
        Declare<RankShowView>(),
        Declare<RankListView>(),
        Declare<RankRival>(),
        Declare<RankPreviousItem>(),
    };
}

} // namespace Zorvik
