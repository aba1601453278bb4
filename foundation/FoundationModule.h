#pragma once

namespace Engine {}

// `using namespace AOT` brings the engine and the whole foundation library.
namespace AOT {

namespace Common {}
namespace Encrypt {}
namespace Lang {}
namespace Resource {}
namespace Threading {}

using namespace Engine;
using namespace Common;
using namespace Encrypt;
using namespace Lang;
using namespace Resource;
using namespace Threading;

} // namespace AOT
