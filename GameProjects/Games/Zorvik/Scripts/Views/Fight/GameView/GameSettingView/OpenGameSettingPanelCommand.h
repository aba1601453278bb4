#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Under that parent; with the flag it has the keys of a fight. Errors are logged.
class OpenGameSettingPanelCommand : public BaseCommand<Held<BaseMediator>, bool> {
    void ExecuteCore(Held<BaseMediator> parent, bool isShowBtn) override;
};

} // namespace Zorvik
