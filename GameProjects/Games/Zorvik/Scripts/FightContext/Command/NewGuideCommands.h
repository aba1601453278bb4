/*
 * Holds an asynchronous command that does no work and finishes at once with false.
 */
#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// PENDING
class StartFightNewGuideCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override { co_return false; }
};

} // namespace Zorvik
