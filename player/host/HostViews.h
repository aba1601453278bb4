#pragma once
#include "engine/core/TypeRegistry.h"
#include "player/host/HostSide.h"

// The host's face, made of the package Player. The game layer does not know that package, so nothing that it loads or
// unloads touches these views.
namespace Player {

// The games of the launcher's table that are part of this program.
std::vector<std::string> PlayableGames();

const TypeList& HostViewTypes();

// Whenever no game runs, until the frame shuts down.
void ShowGameChoice(StandIns::HostApp& host);
// Overlay and side stay until the frame shuts down, and raise an Error when their layout cannot be loaded.
void ShowHostOverlay(StandIns::World& world);
Ref<HostSide> ShowHostSide(StandIns::World& world);

} // namespace Player
