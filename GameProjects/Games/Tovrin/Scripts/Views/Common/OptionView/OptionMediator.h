#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class OptionMediator : public BaseMediator {
public:
    enum class ECloseType { None, ClickClose, ClickExit };
    Task<ECloseType> Show(bool /*isShowExitBtn*/, CancellationToken) { return CompletedTask(ECloseType::None); }
};

} // namespace Tovrin
