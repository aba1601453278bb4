#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/TRTCService.h"

// Recognising which song is being sung.

namespace GameLauncher {

// The callback gets every result for this turn. The interval is in milliseconds.
class StartAcrRecognitionCommand : public ServiceCall<&TRTCService::StartAcrRecognition> {};
// The callback gets the host's report once.
class StopAcrRecognitionCommand : public ServiceCall<&TRTCService::StopAcrRecognition> {};

} // namespace GameLauncher
