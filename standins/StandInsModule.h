#pragma once

namespace Engine {}

// What lies outside the game layer, played on a desktop: the host app and the servers. Main thread only.
namespace StandIns {
using namespace Engine;
}
