/*
 * Gathers the component and mediator types of the rank, result, details and season screens into
 * one TypeList. It keeps no state; a further type of these screens has to be named here to be in
 * the list.
 */
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightResultView/FightResultMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleMediator.h"
#include "Tovrin/Scripts/Views/SeasonSettleView/SeasonSettleMediator.h"

namespace Tovrin {

TypeList SettleTypes() {
    return {
        Types<LevelStar, KingStar, LevelStarGroup, Medal, RankName, RankMedalView, SeasonSettleView,
              SeasonSettleMediator, FightDetailsItem, FightDetailsView, FightDetailsMediator, FightResultView,
              FightResultMediator, RankSettleView, RankSettleMediator>(),
    };
}

} // namespace Tovrin
