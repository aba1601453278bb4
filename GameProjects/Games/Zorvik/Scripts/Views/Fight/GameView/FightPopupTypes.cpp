#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightPopupTypes() {
    return {
        Declare<PopupSaveView>(),
        Declare<PopupSaveMediator>(ViewInfoAttribute{"PopupSaveView", &TypeOf<PopupSaveView>()}),
        Declare<LoadSaveView>(),
        Declare<LoadSaveMediator>(ViewInfoAttribute{"LoadSaveView", &TypeOf<LoadSaveView>()}),
        Declare<WaitReviveView>(),
        Declare<WaitReviveMediator>(ViewInfoAttribute{"WaitReviveView", &TypeOf<WaitReviveView>()}),
        Declare<ZorvSettlementView>(),
        Declare<ZorvSettlementMediator>(
            ViewInfoAttribute{"ZorvSettlementView", &TypeOf<ZorvSettlementView>(), false, "", true}),
    };
}

} // namespace Zorvik
