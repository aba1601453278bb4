#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SettleView/FightResultView/FightResultMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SeasonSettleView/SeasonSettleMediator.h"

namespace Tovrin {

TypeList SettleTypes() {
    return {
        Declare<LevelStar>(),
        Declare<KingStar>(),
        Declare<LevelStarGroup>(),
        Declare<Medal>(),
        Declare<RankName>(),
        Declare<RankMedalView>(),
        Declare<SeasonSettleView>(),
        Declare<SeasonSettleMediator>(ViewInfoAttribute{"SeasonSettleView", &TypeOf<SeasonSettleView>()}),
        Declare<FightDetailsItem>(),
        Declare<FightDetailsView>(),
        Declare<FightDetailsMediator>(ViewInfoAttribute{"FightDetailsView", &TypeOf<FightDetailsView>()}),
        Declare<FightResultView>(),
        Declare<FightResultMediator>(ViewInfoAttribute{"FightResultView", &TypeOf<FightResultView>()}),
        Declare<RankSettleView>(),
        Declare<RankSettleMediator>(ViewInfoAttribute{"RankSettleView", &TypeOf<RankSettleView>()}),
    };
}

} // namespace Tovrin
