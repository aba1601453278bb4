#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Property.h"

namespace Engine {

ENUM(RuntimePlatform, Android, IOS, Windows, Web, Editor)
ENUM(MemoryUsage, Unknown, Low, Medium, High, Critical)

// The running program as the system sees it. The player and tests play the system's part; what they have set is
// undone when the frame is reset. Its end is the frame's Stage::Quit.
namespace Application {

// Android, on a desktop too.
RuntimePlatform Platform();
void SetPlatform(RuntimePlatform platform);

// The folders are absolute and have no slash at the end. Any thread may ask.

// Kept between runs; the cache may be emptied by the system. Both exist.
std::string DataFolder();
std::string CacheFolder();
// Puts those two below `home`. Until then they lie in a temporary folder that is removed when the frame is reset.
void SetHomeFolder(const std::string& home);
// The files that came with the program, for reading. An empty folder until it is set.
std::string PackagedFolder();
void SetPackagedFolder(const std::string& folder);

// Main thread only, from here on.

Property<bool>& Focused();
// True while the application is in the background.
Property<bool>& Paused();
Event<MemoryUsage>& MemoryUsageChanged();

// Frames a second that the player aims at; 60 at first.
int TargetFrameRate();
void SetTargetFrameRate(int rate);

// Hands the heap's unused pages back to the system.
void ReleaseFreeMemory();

// Asks whoever steps the frame to shut it down.
void Quit();
bool QuitRequested();

} // namespace Application

} // namespace Engine
