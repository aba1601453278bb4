#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "framework/mvs/BaseCommand.h"

namespace Tovrin {

// Tells the game's models of a new IMStatus.
class TIMNetworkStatusCommand : public BaseCommand<int> {
    void ExecuteCore(int status) override;
};

} // namespace Tovrin
