/*
 * Starts and stops pitch scoring on the context's voice room service. Stopping takes no callback,
 * because the score goes to the one given at the start. A missing service is only logged.
 */
#include "GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "GameLauncher/Command/TRTCCommand/VoiceRoom.h"

namespace GameLauncher {

void StartMidiRecognitionCommand::ExecuteCore(int snippetId, bool acrScoreSwitch, const std::string& midi,
                                              std::function<void(const MidiResult&)> callback) {
    WithVoiceRoom(this, [&](auto& voice) { voice.StartMidiRecognition(snippetId, acrScoreSwitch, midi, callback); });
}

void StopMidiRecognitionCommand::ExecuteCore() {
    WithVoiceRoom(this, [](auto& voice) { voice.StopMidiRecognition(); });
}

} // namespace GameLauncher
