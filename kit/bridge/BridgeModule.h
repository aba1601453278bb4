#pragma once
#include "framework/mvs/MvsModule.h"

namespace Kesto::Kit {
using namespace Orbel::Kit::MVS;
} // namespace Kesto::Kit
