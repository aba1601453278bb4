/*
 * Looks the ZorvikContext up in Contexts on each call and keeps no copy.
 */
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "framework/mvs/Contexts.h"

namespace Zorvik {

Held<BaseContext> Game::Context() { return Contexts::Get<ZorvikContext>(); }

} // namespace Zorvik
