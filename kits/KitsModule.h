#pragma once
#include "foundation/FoundationModule.h"

namespace Kesto::Kit {
using namespace AOT;
} // namespace Kesto::Kit

namespace Orbel::Kit {
using namespace AOT;
} // namespace Orbel::Kit
