#pragma once
#include "Zorvik/Scripts/GameContext/Match/TrtcConfig.h"
#include "engine/tasks/Task.h"

namespace Zorvik {

// Enters a voice room in which songs are recognised and scored. Gives 0, or the host's error number.
Task<int> EnterVoiceRoom(std::string roomId, TrtcConfig account, CancellationToken token, bool isMicOn = false);

} // namespace Zorvik
