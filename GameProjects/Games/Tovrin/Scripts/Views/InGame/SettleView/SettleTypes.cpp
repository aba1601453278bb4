#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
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
    };
}

} // namespace Tovrin
