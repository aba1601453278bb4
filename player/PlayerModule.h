#pragma once
#include "setup/SetupModule.h"

namespace Player {
using namespace Setup;
} // namespace Player
