#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "kit/bridge/app/AppBridge.h"

// The parts of the device that only the host app may touch.

namespace GameLauncher {

// Vibrates for `duration` milliseconds or, when that is negative, as long as level 1, 2 or 3 says. Does nothing while
// the context's options have vibration off.
class SetVibrateCommand : public BaseCommand<int, int> {
public:
    using BaseCommandResult::Execute;
    void Execute(int levelId) { Execute(levelId, -1); }

private:
    void ExecuteCore(int levelId, int duration) override;
};

// True when it is granted. A toast tells the user of a refusal, and a failure counts as one.
class RequestMicPermissionCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

class IosAudioActivityCommand : public ServiceCall<&AppBridge::IOSAudioActivity> {};

} // namespace GameLauncher
