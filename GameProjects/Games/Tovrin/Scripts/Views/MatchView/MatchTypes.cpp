/*
 * Gathers the component, view and mediator types of the match, sprite pick and PK screens into one
 * TypeList. The match and pick mediators are declared with HideParent set, while the PK mediator
 * is listed plainly beside its view.
 */
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterMediator.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/ElasticSwitchAnimation.h"

namespace Tovrin {

TypeList MatchTypes() {
    return {
        Types<MatchElfAnimate, MatchView>(),
        Declare<MatchMediator>(ViewInfoAttribute{.HideParent = true}),
        Types<SpiritPageTransitionAnim, GroupTransitionAnim, ImageBounceAnimation, ElasticSwitchAnimation,
              CharacterItemView, SelectCharacterView>(),
        Declare<SelectCharacterMediator>(ViewInfoAttribute{.HideParent = true}),
        Types<PKPlayer, PKElf, PKView, PKMediator>(),
    };
}

} // namespace Tovrin
