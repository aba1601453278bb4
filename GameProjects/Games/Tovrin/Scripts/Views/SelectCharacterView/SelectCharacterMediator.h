#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class SelectCharacterMediator : public BaseMediator {
public:
    void StopAllSound() {}
};

} // namespace Tovrin
