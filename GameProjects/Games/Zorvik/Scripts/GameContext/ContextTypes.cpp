#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewOpeningsModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Service/GameBridgeService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "GameProjects/Games/Zorvik/Scripts/Scene/SceneMediators.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "kit/bridge/im/TIMCommand.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {

namespace {

// Takes its number in the room's order, and does nothing else.
class TestIMMsgCommand : public Kesto::Kit::TIM::TIMCommand<> {
    void ExecuteCore(const Kesto::Kit::TIM::TIMServerMessage&) override {}
};

} // namespace

TypeList ContextTypes() {
    using namespace Kesto::Kit::TIM;
    ContextServiceAttribute service{typeid(ZorvikContext)};
    ContextModelAttribute model{typeid(ZorvikContext)};
    return {
        Declare<ZorvikContext>(),
        Declare<GameBridgeService>(service),
        Declare<DailyTaskService>(service),
        Declare<DailyTaskModel>(model),
        Declare<LoadGameModel>(model),
        Declare<ViewOpeningsModel>(model),
        Declare<TestIMMsgCommand>(TIMCommandAttribute::Via<TIMTBSProcessService>("Test")),

        Declare<MainSceneView>(),
        Declare<FightSceneView>(),
        Declare<BlurSceneView>(),
        Declare<ZorvLobbyController>(),
        Declare<ZorvLobbyManager>(),
        Declare<LobbyCatPools>(),
    };
}

} // namespace Zorvik
