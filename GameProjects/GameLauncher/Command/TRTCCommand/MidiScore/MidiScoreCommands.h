#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/TRTCService.h"

// Scoring the pitch of a snippet against its notes.

namespace GameLauncher {

// The callback gets the score when scoring has stopped, up to twice.
class StartMidiRecognitionCommand : public ServiceCall<&TRTCService::StartMidiRecognition> {};
class StopMidiRecognitionCommand : public ServiceCall<&TRTCService::StopMidiRecognition> {};

} // namespace GameLauncher
