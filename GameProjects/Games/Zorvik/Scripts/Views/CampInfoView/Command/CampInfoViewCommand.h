#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikDefines.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class CampInfoViewCommand : public BaseCommandAsync<bool, ZorvikDefines::EnumMBTIType, Held<BaseMediator>> {
    Task<> ExecuteCore(bool, ZorvikDefines::EnumMBTIType, Held<BaseMediator>) override { co_return; }
};

} // namespace Zorvik
