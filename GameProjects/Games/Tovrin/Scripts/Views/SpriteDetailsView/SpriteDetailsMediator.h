#pragma once
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "framework/view/BaseMediator.h"

namespace Tovrin {

// PENDING
class SpriteDetailsMediator : public BaseMediator {
public:
    Task<> Show(int /*spriteId*/, CancellationToken) { return CompletedTask(); }
};

} // namespace Tovrin
