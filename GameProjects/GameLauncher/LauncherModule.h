#pragma once
#include "framework/view/ViewModule.h"

namespace Kesto::Kit {
namespace AppBridge {}
namespace DataStruct {}
namespace Environment::KestoEnv {}
namespace Net {}
} // namespace Kesto::Kit

// `using namespace GameLauncher` brings all that a game stands on.
namespace GameLauncher {
using namespace Orbel::Kit::View;
using namespace Kesto::Kit::AppBridge;
using namespace Kesto::Kit::DataStruct;
using namespace Kesto::Kit::Net;
namespace KestoEnv = Kesto::Kit::Environment::KestoEnv;
} // namespace GameLauncher

namespace GameBase {
using namespace GameLauncher;
} // namespace GameBase
