#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/ElasticSwitchAnimation.h"

namespace Tovrin {

TypeList MatchTypes() {
    return {
        Declare<MatchElfAnimate>(),
        Declare<MatchView>(),
        Declare<MatchMediator>(ViewInfoAttribute{"MatchView", &TypeOf<MatchView>(), true}),
        Declare<SpiritPageTransitionAnim>(),
        Declare<GroupTransitionAnim>(),
        Declare<ImageBounceAnimation>(),
        Declare<ElasticSwitchAnimation>(),
        Declare<CharacterItemView>(),
        Declare<SelectCharacterView>(),
        Declare<SelectCharacterMediator>(
            ViewInfoAttribute{"SelectCharacterView", &TypeOf<SelectCharacterView>(), true}),
        Declare<PKPlayer>(),
        Declare<PKElf>(),
        Declare<PKView>(),
        Declare<PKMediator>(ViewInfoAttribute{"PKView", &TypeOf<PKView>()}),
    };
}

} // namespace Tovrin
