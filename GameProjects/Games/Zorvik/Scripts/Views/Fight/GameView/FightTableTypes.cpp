#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/CardEraseEffectView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectHandPlayer.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightTableTypes() {
    return {
        Declare<CardListView>(),
        Declare<CardEraseEffectView>(),
        Declare<EraseCardEffect>(),
        Declare<EraseLineEffect>(),
        Declare<SelectCardView>(),
        Declare<SelectCardItem>(),
        Declare<SelectHandPlayer>(),
        Declare<CardDetailsInfo>(),
        Declare<CardDetailsView>(),
        Declare<CardDetailsMediator>(ViewInfoAttribute{"CardDetailsView", &TypeOf<CardDetailsView>()}),
    };
}

} // namespace Zorvik
