#pragma once
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Config/ConfigRows.h"
#include "framework/view/BaseMediator.h"
#include "kits/data/User.h"

namespace Tovrin {

// PENDING
class PKMediator : public BaseMediator {
public:
    // Plays the fade-in; true when that was cancelled. A sprite's row may be empty.
    Task<bool> Show(User, Held<const ElfSpriteTable>, User, Held<const ElfSpriteTable>, CancellationToken) {
        return CompletedTask(false);
    }
    Task<> ShowFadeOutAnimate(CancellationToken) { return CompletedTask(); }
};

} // namespace Tovrin
