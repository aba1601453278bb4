#pragma once
#include "framework/mvs/MvsModule.h"

// `using namespace Orbel::Kit::View` brings the whole framework, the foundation library and the engine.
namespace Orbel::Kit::View {
using namespace MVS;
} // namespace Orbel::Kit::View
