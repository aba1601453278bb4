#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameSettingView/OpenGameSettingPanelCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void OpenGameSettingPanelCommand::ExecuteCore(Held<BaseMediator> parent, bool isShowBtn) {
    Guard([&] { ViewHelper::LoadSubView<GameSettingMediator>(parent, false)->Show(isShowBtn); });
}

} // namespace Zorvik
