/*
 * Gives the text back untouched unless the language is a traditional one; otherwise the host
 * converts it, and a throw leaves the result empty.
 */
#include "GameLauncher/Command/CommonBridgeCommand/ConvertTextS2TCommand.h"
#include "foundation/Lang/Languages.h"
#include "kit/bridge/app/AppBridge.h"

namespace GameLauncher {

std::string ConvertTextS2TCommand::ExecuteCore(const std::string& text) {
    if (!Languages::Instance()->IsTraditionalChinese()) return text;
    std::string converted;
    Guard([&] { converted = AppBridge::ConvertTextS2T(text); });
    return converted;
}

} // namespace GameLauncher
