#pragma once
#include "framework/mvs/MvsModule.h"

namespace Orbel::Kit::AsyncSupport {
using namespace AOT;
} // namespace Orbel::Kit::AsyncSupport

namespace Orbel::Kit::TBSFight::Core {
using namespace AsyncSupport;

inline constexpr const char* FightLogTag = "TBSFight";
} // namespace Orbel::Kit::TBSFight::Core

// `using namespace Orbel::Kit::TBSFight::Contexts` brings the whole runtime and the framework.
namespace Orbel::Kit::TBSFight::Contexts {
using namespace Core;
using namespace MVS;
} // namespace Orbel::Kit::TBSFight::Contexts
