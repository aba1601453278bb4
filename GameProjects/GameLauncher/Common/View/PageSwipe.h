#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/ScrollView.h"
#include <cmath>

// For a row of pages that a finger turns. Distances are layout units to the right.
namespace GameLauncher::PageSwipe {

// Moves the row with the finger, as far as its ends allow.
inline void Pull(ScrollView& row, float distance) {
    row.SetHorizontalNormalizedPosition(Clamp01(row.NormalizedPosition().x - distance / row.Content()->Size().x));
}

// -1 for the page before, 1 for the next, 0 for a swipe that was too short.
inline int Turn(float distance, float shortest) {
    if (std::abs(distance) < shortest) return 0;
    return distance > 0 ? -1 : 1;
}

} // namespace GameLauncher::PageSwipe
