#pragma once
#include "TestGame/TestGameModule.h"
#include "framework/mvs/ContextItem.h"

namespace TestGame {

class VersionService : public BaseService {
public:
    // Asks the server which version of the host app the game's resources are for, and stores its answer.
    Task<> Refresh();
};

} // namespace TestGame
