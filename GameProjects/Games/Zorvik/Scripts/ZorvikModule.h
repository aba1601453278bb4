#pragma once
#include "GameLauncher/LauncherModule.h"

namespace Kesto::Kit::TIM {}
namespace Orbel::Kit::OstrelSupport {}

// The card battle: two cats line up cards and sing a boss off the stage.
namespace Zorvik {
using namespace GameLauncher;
using namespace Kesto::Kit::TIM;
using namespace Orbel::Kit::OstrelSupport;
} // namespace Zorvik
