#pragma once
#include "foundation/FoundationModule.h"

namespace Orbel::Kit::ResultSurport {}

// `using namespace Orbel::Kit::MVS` brings the engine, the foundation library and the result record too.
namespace Orbel::Kit::MVS {
using namespace AOT;
using namespace ResultSurport;
} // namespace Orbel::Kit::MVS
