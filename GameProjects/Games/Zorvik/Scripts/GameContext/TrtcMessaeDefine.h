#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// The game's own messages in the voice room.
namespace TrtcMessaeDefine {
inline constexpr int MicChangedCmdId = 1;
}

} // namespace Zorvik
