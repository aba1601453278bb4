#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/io/Device.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

class EnvironmentModel : public BaseModel {
public:
    bool IsLowMemoryEnvironment() const { return _isLowMemory; }

protected:
    void OnStart() override { _isLowMemory = Device::Facts().memoryMegabytes <= LowMemoryMegabytes; }

private:
    static constexpr int LowMemoryMegabytes = 4096;

    bool _isLowMemory = false;
};

} // namespace GameLauncher
