#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightTableTypes() {
    return {
        Declare<CardListView>(),
        Declare<SelectCardView>(),
        Declare<CardDetailsView>(),
        Declare<CardDetailsMediator>(ViewInfoAttribute{"CardDetailsView", &TypeOf<CardDetailsView>()}),
    };
}

} // namespace Zorvik
