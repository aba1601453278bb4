/*
 * Ties the static shortcuts of Game to this game's context.
 */
#include "TestGame/Game.h"
#include "TestGame/TestGameContext.h"
#include "framework/mvs/Contexts.h"

namespace TestGame {

Held<BaseContext> Game::Context() { return Contexts::Get<TestGameContext>(); }

} // namespace TestGame
