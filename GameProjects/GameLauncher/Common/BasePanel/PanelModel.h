#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/ContextItem.h"
#include <set>

namespace GameLauncher {

class IBasePanel;

// The panels that are open, so that a screen can tell whether something lies over it.
class PanelModel : public BaseModel {
public:
    void AddPanel(const IBasePanel* panel) { _panelSet.insert(panel); }
    void RemovePanel(const IBasePanel* panel) { _panelSet.erase(panel); }
    int PanelCount() const { return int(_panelSet.size()); }

protected:
    void OnDestroy() override { _panelSet.clear(); }

private:
    std::set<const IBasePanel*> _panelSet;
};

} // namespace GameLauncher
