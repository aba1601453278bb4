/*
 * Loads the settings panel under the given parent and shows it, with its lifetime tied to the
 * play's token when there is a fight.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/OpenGameSettingPanelCommand.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void OpenGameSettingPanelCommand::ExecuteCore(Held<BaseMediator> parent, bool isShowBtn) {
    // May be null, and then the panel gets a default token.
    auto fight = FightManager::Ins();
    Guard([&] {
        auto panel = ViewHelper::LoadSubView<GameSettingMediator>(
            parent, {.token = fight ? fight->PlayToken() : CancellationToken()});
        if (panel) panel->Show(isShowBtn);
    });
}

} // namespace Zorvik
