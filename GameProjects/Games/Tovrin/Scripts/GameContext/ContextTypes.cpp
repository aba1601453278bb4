#include "GameProjects/Games/Tovrin/Scripts/Config/Tables.h"
#include "GameProjects/Games/Tovrin/Scripts/GameBridge/GameBridgeService.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Model/TovrinModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Service/UserApiService.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/TovrinContext.h"
#include "GameProjects/Games/Tovrin/Scripts/Scene/DevelopmentAids.h"
#include "GameProjects/Games/Tovrin/Scripts/Scene/MainSceneView.h"
#include "GameProjects/Games/Tovrin/Scripts/Scene/ShowBackgroundImage.h"
#include "GameProjects/Games/Tovrin/Scripts/Tools/Effects/GradientEffect.h"
#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/Common/ElfNameView/ElfNameMediator.h"

namespace Tovrin {

TypeList ContextTypes() {
    ContextServiceAttribute service{typeid(TovrinContext)};
    ContextModelAttribute model{typeid(TovrinContext)};
    return {
        Declare<TovrinContext>(),

        Declare<MatchService>(service),
        Declare<GameBridgeService>(service),
        Declare<PlayTRTCAudioService>(service),
        Declare<UserApiService>(service),

        Declare<MatchModel>(model),
        Declare<AppMsgListenerModel>(model),
        Declare<ConfigTableModel>(model),
        Declare<UserGameModel>(model),
        Declare<TovrinModel>(model),
        Declare<Tables>(model),

        Declare<MainSceneView>(),
        Declare<ShowBackgroundImage>(),
        Declare<VoskarBite::GradientEffect>(),
        Declare<FPSDisplay>(),
        Declare<QualityDebugButton>(),
        Declare<ElfRulesControl>(),
        Declare<ElfNameView>(),
        Declare<ElfNameMediator>(ViewInfoAttribute{"ElfNameView", &TypeOf<ElfNameView>()}),
    };
}

} // namespace Tovrin
