/*
 * Ties the shortcuts of GameScope to TovrinContext, which is looked up anew at each call.
 */
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "framework/mvs/Contexts.h"

namespace Tovrin {

Held<BaseContext> Game::Context() { return Contexts::Get<TovrinContext>(); }

} // namespace Tovrin
