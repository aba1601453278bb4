/*
 * Builds the list of this game's types that the framework is to know. Services and models are each
 * declared with an attribute that ties them to ZorvikContext, and the message command with one
 * that names its process service and the message "Test". The scene views, controllers and managers
 * are listed without an attribute.
 */
#include "Zorvik/Scripts/FightContext/ZorvikFightManager.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewOpeningsModel.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/Service/GameBridgeService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Scene/ZorvikTest.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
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
    // One attribute object serves a whole group, so a new service or model of this context only
    // has to join the right line below.
    ContextServiceAttribute service{typeid(ZorvikContext)};
    ContextModelAttribute model{typeid(ZorvikContext)};
    // ViewOpeningsModel belongs with the models because the view commands obtain it through
    // Game::Model.
    return {
        Types<ZorvikContext>(),
        Types<GameBridgeService, DailyTaskService>(service),
        Types<DailyTaskModel, LoadGameModel, ViewOpeningsModel>(model),
        Declare<TestIMMsgCommand>(TIMCommandAttribute::Via<TIMTBSProcessService>("Test")),
        Types<MainSceneView, FightSceneView, BlurSceneView, ZorvLobbyController, ZorvLobbyManager, LobbyCatPools,
              ZorvikFightManager, ZorvikTest>(),
    };
}

} // namespace Zorvik
