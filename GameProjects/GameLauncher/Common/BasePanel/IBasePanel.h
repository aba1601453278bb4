#pragma once
#include "GameLauncher/LauncherModule.h"

namespace GameLauncher {

// Something that counts as an open panel in the launcher's PanelModel. Both do nothing while there is none.
class IBasePanel {
public:
    virtual ~IBasePanel() = default;

    virtual void AddPanelToModel();
    virtual void RemovePanelFromModel();
};

} // namespace GameLauncher
