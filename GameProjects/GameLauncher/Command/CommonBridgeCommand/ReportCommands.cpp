/*
 * Hands JSON reports to the host or to the sender service, each under a guard, so that a failed
 * report does not disturb the caller.
 */
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "kit/bridge/app/AppBridge.h"
#include "kits/reports/CairnelSenderService.h"

namespace GameLauncher {

void ReportBusinessCommand::ExecuteCore(const std::string& jsonData) {
    if (!jsonData.empty()) Guard([&] { AppBridge::ReportBusiness(jsonData); });
}

void ReportCairnelCommand::ExecuteCore(const std::string& json) {
    // Without the sender the report is dropped.
    if (auto sender = Launcher::Service<Kesto::Kit::Cairnel::CairnelSenderService>())
        Guard([&] { sender->ReportTrack(json, true); });
}

} // namespace GameLauncher
