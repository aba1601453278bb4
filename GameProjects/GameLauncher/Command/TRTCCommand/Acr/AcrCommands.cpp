/*
 * Starts and stops song recognition on the voice room service of the command's own context. When
 * that service is missing, both commands log an error and return, and the callback is never handed
 * on.
 */
#include "GameLauncher/Command/TRTCCommand/Acr/AcrCommands.h"
#include "GameLauncher/Command/TRTCCommand/VoiceRoom.h"

namespace GameLauncher {

void StartAcrRecognitionCommand::ExecuteCore(const SingingTurn& turn, const std::string& targetWorkSinger,
                                             int64_t pkSingRecognizeInterval, bool acrResultSwitch,
                                             TRTCBridge::OnRecognised callback) {
    WithVoiceRoom(this, [&](auto& voice) {
        voice.StartAcrRecognition(turn, targetWorkSinger, pkSingRecognizeInterval, acrResultSwitch, callback);
    });
}

void StopAcrRecognitionCommand::ExecuteCore(std::function<void(const SingerWorks&)> callback) {
    WithVoiceRoom(this, [&](auto& voice) { voice.StopAcrRecognition(callback); });
}

} // namespace GameLauncher
