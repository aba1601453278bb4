#include "GameLauncher/Command/CommonBridgeCommand/ConvertTextS2TCommand.h"
#include "GameLauncher/Command/CommonBridgeCommand/HostBridge.h"
#include "foundation/Lang/Languages.h"

namespace GameLauncher {

std::string ConvertTextS2TCommand::ExecuteCore(const std::string& text) {
    if (!Languages::Instance()->IsTraditionalChinese()) return text;
    std::string converted;
    WithHostBridge([&](auto& host) { converted = host.ConvertTextS2T(text); });
    return converted;
}

} // namespace GameLauncher
