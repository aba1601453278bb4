#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/mvs/BaseCommand.h"

namespace Tovrin {

// PENDING
class TIMNetworkStatusCommand : public BaseCommand<int> {
    void ExecuteCore(int) override {}
};

} // namespace Tovrin
