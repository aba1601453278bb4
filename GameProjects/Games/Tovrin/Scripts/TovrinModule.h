#pragma once
#include "GameLauncher/LauncherModule.h"

namespace Orbel::Kit::OstrelSupport {}

// The song-quiz duel: two players, a sprite each, eight rounds of questions by ear.
namespace Tovrin {
using namespace GameLauncher;
using namespace Orbel::Kit::OstrelSupport;
} // namespace Tovrin
