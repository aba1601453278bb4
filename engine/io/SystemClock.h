#pragma once
#include <cstdint>

// The device's clocks, which run on between frames; for any thread. What should stand still with the game reads the
// frame's clocks instead.
namespace Engine::SystemClock {

// The wall clock, since 1970 UTC. People can set it: it may jump.
int64_t UnixMilliseconds();
int64_t UnixSeconds();

// Since the program began. It never goes back, and counts the device's sleep.
double Seconds();
int64_t Milliseconds();

// How far the device's time zone is ahead of UTC at that moment.
int ZoneOffsetSeconds(int64_t unixMilliseconds);

// For tests and the player, on the main thread; undone when the frame is reset.

// Lets time pass at once, on both clocks.
void Advance(double seconds);
// From now on only Advance moves the clocks.
void Freeze();
// Sets the wall clock alone, as a person would.
void SetUnixMilliseconds(int64_t now);
void SetZoneOffsetSeconds(int offset);

} // namespace Engine::SystemClock
