#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class MatchMediator : public BaseMediator {
public:
    Task<> CloseViewAndBack(bool) { return CompletedTask(); }
};

} // namespace Tovrin
