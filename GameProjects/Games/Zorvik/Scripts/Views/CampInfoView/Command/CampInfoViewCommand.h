#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Opens a camp's description, under the lobby's layer unless a parent is given; or closes it.
class CampInfoViewCommand : public BaseCommandAsync<bool, ZorvikDefines::EnumMBTIType, Held<BaseMediator>> {
    Task<> ExecuteCore(bool isOpen, ZorvikDefines::EnumMBTIType campType, Held<BaseMediator> parent) override;
};

} // namespace Zorvik
