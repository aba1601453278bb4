/*
 * Gathers the types of the saved fights screen in one list: its components and view as plain
 * types, and its mediator declared as a fullscreen view.
 */
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameLauncher/Views/UserNickname/UserNicknameMediator.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList LoadGameTypes() {
    return {
        Types<LoadUserItem, LoadBossInfo, LoadGameItemRow, LoadTitlePanel, LoadHelpPanel, LoadGameScrollView,
              LoadGameView>(),
        Declare<LoadGameMediator>(ViewInfoAttribute{.IsFullscreen = true}),
    };
}

} // namespace Zorvik
