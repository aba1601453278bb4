#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class GlobalClickMediator : public BaseMediator {};

} // namespace Tovrin
