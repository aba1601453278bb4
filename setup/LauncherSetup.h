#pragma once
#include "standins/World.h"

// What a deployment does for the game layer, done against the stand-ins. The player and tests share it.
namespace Setup {

// Makes the classes of the engine, the kits and the launcher known by name. Games are added beside them.
void AddLauncherTypes();

// Gives the game layer the world's addresses and keys, until the frame is reset.
void ConfigureFor(const StandIns::World& world);

// Loads the first scene; a few frames later the launcher tells the host that it is ready.
void BootLauncher();

} // namespace Setup
