#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/mvs/BaseContext.h"

namespace Zorvik {

// PENDING
class ZorvikFightContext : public BaseContext {
    void OnStart() override { AutoRegistModelService(ZorvikTypes()); }
};

} // namespace Zorvik
