/*
 * Plays audio under a number chosen by the game, and turns a failed service call into the result
 * -1.
 */
#include "GameLauncher/Command/TRTCCommand/Audio/AudioByIdCommands.h"

namespace GameLauncher {

Task<int> StartPlayTRTCAudio::ExecuteCore(std::string url, int aid, int volume, PlayOptions options) {
    return OrDefaultAsync(-1,
                          [&] { return CallService<&TRTCService::StartPlayAudio>(*this, url, aid, volume, options); });
}

} // namespace GameLauncher
