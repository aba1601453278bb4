#pragma once
#include "GameLauncher/Common/BasePanel/IBasePanel.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// An open panel for as long as it is shown: class ShopMediator : public MediatorOf<ShopView, BasePanelMediator>.
// Overrides of the two hooks call these.
class BasePanelMediator : public BaseMediator, public IBasePanel {
protected:
    void OnEnable() override { AddPanelToModel(); }
    void OnDisable() override { RemovePanelFromModel(); }
};

} // namespace GameLauncher
