/*
 * Lists the game's types for the framework, in groups. Services and models each share one
 * attribute that ties them to TovrinContext, while the context itself, the views, the effect and
 * the development aids go in without one.
 */
#include "Tovrin/Scripts/Config/Tables.h"
#include "Tovrin/Scripts/GameBridge/GameBridgeService.h"
#include "Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "Tovrin/Scripts/GameContext/Model/TovrinModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/GameContext/Service/UserApiService.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "Tovrin/Scripts/Scene/DevelopmentAids.h"
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Scene/ShowBackgroundImage.h"
#include "Tovrin/Scripts/Tools/Effects/GradientEffect.h"
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Tovrin/Scripts/Views/Common/ElfNameView/ElfNameMediator.h"

namespace Tovrin {

// A new service or model belongs in the group with the matching attribute. The models include
// those that commands reach through Game::Model, such as MatchModel, UserGameModel and Tables.
TypeList ContextTypes() {
    // One attribute serves its whole group, so moving a type between the two groups changes what
    // it is registered as.
    ContextServiceAttribute service{typeid(TovrinContext)};
    ContextModelAttribute model{typeid(TovrinContext)};
    return {
        Types<TovrinContext>(),
        Types<MatchService, GameBridgeService, PlayTRTCAudioService, UserApiService>(service),
        Types<MatchModel, AppMsgListenerModel, ConfigTableModel, UserGameModel, TovrinModel, Tables>(model),
        Types<MainSceneView, ShowBackgroundImage>(),
        Declare<VoskarBite::GradientEffect>(),
        Types<FPSDisplay, QualityDebugButton, ElfRulesControl, ElfNameView, ElfNameMediator>(),
    };
}

} // namespace Tovrin
