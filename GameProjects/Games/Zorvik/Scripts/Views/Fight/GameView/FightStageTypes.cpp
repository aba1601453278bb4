/*
 * Lists the types that make up the fight's stage for registration: the main view, the background
 * and surroundings, the boss and the cat, the players, the damage effects and the ranking.
 * GameMediator is declared by itself because it carries a view setting, and the others go through
 * Types. The cards on the table, the singing and the popups have lists of their own beside this
 * one.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BossBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/DamageBonus.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsInfo.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/PressedByBackKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightBgView/FightBgMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/BossBubbleUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameStage/GameStageState.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/SeatBubbles.h"
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankPreviousItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/RankShowView/RankShowMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/TopView/TextRotate.h"
#include "Zorvik/Scripts/Views/Fight/GameView/TopView/TotalDamageUI.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

// GameMediator is the only full-screen entry here, so the other mediators are listed without
// settings. Some included headers belong to types that other lists hold: CardListView,
// SelectCardView and CardDetailsInfo are in FightTableTypes, and FunctionView is in
// FightSingerTypes. An include is therefore no sign that a type is registered here.
TypeList FightStageTypes() {
    return {
        Types<GameView>(),
        Declare<GameMediator>(ViewInfoAttribute{.IsFullscreen = true}),
        Types<GameTopView, GameTopMediator, EnvironmentView, EnvironmentMediator, FightBgView, FightBgMediator,
              FightBossUI, BossBubbleUI, FightCatUI, PlayerView, PlayerItem, SeatBubbles, BossBloodEffect,
              PlayerBloodEffect, BloodEffect, CardDamageBonus, DamageBonus, PlayerDamageBonus, PlayerDamageBonusItem,
              GameStageState, TotalDamageUI, TextRotate, RankShowView, RankListView, RankRival, RankPreviousItem,
              PressedByBackKey>(),
    };
}

} // namespace Zorvik
