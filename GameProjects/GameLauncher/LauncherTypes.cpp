#include "GameProjects/GameLauncher/LauncherTypes.h"
#include "GameProjects/GameLauncher/Boot/Boot.h"
#include "GameProjects/GameLauncher/Boot/Main.h"
#include "GameProjects/GameLauncher/Boot/MemoryUsageChanged.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonTables.h"
#include "GameProjects/GameLauncher/Common/View/ComImageGray.h"
#include "GameProjects/GameLauncher/Common/View/CommonButton.h"
#include "GameProjects/GameLauncher/Common/View/LanternText.h"
#include "GameProjects/GameLauncher/Common/View/TextFit.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/ApplicationFocusModel.h"
#include "GameProjects/GameLauncher/Model/EnvironmentModel.h"
#include "GameProjects/GameLauncher/Model/GameCloseParamsModel.h"
#include "GameProjects/GameLauncher/Model/GameConfigModel.h"
#include "GameProjects/GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameProjects/GameLauncher/Model/GameInfoModel.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "GameProjects/GameLauncher/Model/UnloadingGameModel.h"
#include "GameProjects/GameLauncher/Tool/SafeAreaUseAppRect.h"
#include "GameProjects/GameLauncher/TopView/TopView.h"

namespace GameLauncher {

const TypeList& LauncherTypes() {
    const ContextModelAttribute model(typeid(GameLauncherContext));
    static const TypeList types{
        // The launcher's models and services, in the order in which they start.
        Declare<CommonTables>(model), Declare<ApplicationFocusModel>(model), Declare<EnvironmentModel>(model),
        Declare<GameCloseParamsModel>(model), Declare<GameConfigModel>(model), Declare<GameDynamicParamsModel>(model),
        Declare<GameInfoModel>(model), Declare<GameManagerModel>(model), Declare<GameStartParamsModel>(model),
        Declare<RunningGameModel>(model), Declare<UnloadingGameModel>(model),

        // Start-up.
        Declare<Boot>(), Declare<Main>(), Declare<MemoryUsageChanged>(), Declare<TopView>(),

        // Tools.
        Declare<SafeAreaUseAppRect>(),

        // Message boxes and overlays.

        // Notices, emotes and widgets.
        Declare<CommonButton>(), Declare<ComImageGray>(), Declare<LanternText>(), Declare<TextFitWidth>(),
        Declare<TextObjectFitSize>(),

        // Rank list and users.
    };
    return types;
}

} // namespace GameLauncher
