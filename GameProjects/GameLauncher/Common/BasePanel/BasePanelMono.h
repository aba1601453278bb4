#pragma once
#include "GameLauncher/Common/BasePanel/IBasePanel.h"
#include "engine/scene/Component.h"

namespace GameLauncher {

// An open panel for as long as it is shown, without a mediator. Overrides of the two hooks call these.
class BasePanelMono : public Component, public IBasePanel {
protected:
    void OnEnable() override { AddPanelToModel(); }
    void OnDisable() override { RemovePanelFromModel(); }
};

} // namespace GameLauncher
