#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameSettingView/OpenGameSettingPanelCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/FightManager.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void OpenGameSettingPanelCommand::ExecuteCore(Held<BaseMediator> parent, bool isShowBtn) {
    auto fight = FightManager::Ins();
    Guard([&] {
        auto panel = ViewHelper::LoadSubView<GameSettingMediator>(parent, false, true,
                                                                  fight ? fight->PlayToken() : CancellationToken());
        if (panel) panel->Show(isShowBtn);
    });
}

} // namespace Zorvik
