/*
 * Enters and removes the object by its address in a set, so adding it twice counts once and
 * removing an absent one changes nothing.
 */
#include "GameLauncher/Common/BasePanel/IBasePanel.h"
#include "GameLauncher/Common/BasePanel/PanelModel.h"
#include "GameLauncher/GameLauncherContext.h"

namespace GameLauncher {

void IBasePanel::AddPanelToModel() {
    if (auto panels = Launcher::Model<PanelModel>()) panels->AddPanel(this);
}

void IBasePanel::RemovePanelFromModel() {
    if (auto panels = Launcher::Model<PanelModel>()) panels->RemovePanel(this);
}

} // namespace GameLauncher
