#pragma once
#include "TestGame/TestGameModule.h"
#include "framework/mvs/BaseContext.h"
#include "framework/view/BaseMediator.h"

namespace TestGame {

// A key on the home screen that opens something the way a game would.
struct Showcase {
    std::string name;
    Task<> (*show)(Held<BaseContext> game, Held<BaseMediator> home);
    // The address of a sprite.
    std::string icon = "icon_card";
};

// The first gets the large key.
std::vector<Showcase> AllShowcases();

} // namespace TestGame
