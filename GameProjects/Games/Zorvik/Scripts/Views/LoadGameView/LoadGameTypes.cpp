#include "GameProjects/GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameProjects/GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList LoadGameTypes() {
    return {
        Declare<LoadUserItem>(),
        Declare<LoadBossInfo>(),
        Declare<LoadGameItemRow>(),
        Declare<LoadTitlePanel>(),
        Declare<LoadHelpPanel>(),
        Declare<LoadGameScrollView>(),
        Declare<LoadGameView>(),
        Declare<LoadGameMediator>(ViewInfoAttribute{"LoadGameView", &TypeOf<LoadGameView>(), false, "", true}),
    };
}

} // namespace Zorvik
