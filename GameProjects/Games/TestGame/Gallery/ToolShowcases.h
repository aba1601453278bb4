#pragma once
#include "TestGame/Gallery/Showcase.h"

// The developers' tools. The start panel needs a lobby: ./play --start-panel.

namespace TestGame {

Task<> ShowQualityPanel(Held<BaseContext> game, Held<BaseMediator> home);
Task<> ShowTextureTool(Held<BaseContext> game, Held<BaseMediator> home);
// Over a few actions of room messages, which are shown as toasts unless they are ignored.
Task<> ShowIgnoreList(Held<BaseContext> game, Held<BaseMediator> home);

} // namespace TestGame
