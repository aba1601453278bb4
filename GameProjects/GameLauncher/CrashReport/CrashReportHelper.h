#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/io/CrashReports.h"

namespace GameLauncher {

// Makes crash reports say which game, versions and user they concern, and what was logged just before.
class CrashReportHelper {
public:
    // Outer hooks, which come before this class's own work. They last until the frame is reset.
    static inline CrashHook<CrashEvent> OnBeforeSendEvent;
    static inline CrashHook<CrashTransaction> OnBeforeSendTransaction;

    // Sets the tags, sends what earlier launches have left, and begins the trail of informational lines.
    static void Initialize();
    // After new start parameters. Both raise an Error for a game that does not exist.
    static void UpdateScope() { CrashReports::ConfigureScope(ConfigureScope); }
    static void ConfigureScope(CrashScope& scope);
    // A new scope with nothing but the launcher's tags.
    static CrashScope GetScope();

    // Adds a line to the trail, which holds the last 20. Any thread may call these two.
    static void RecordLastMsg(const std::string& tag, const std::string& msg);
    // The trail, newest line first, to go with that error text; empty for an empty one.
    static std::string AddLastMsg(const std::string& msg);

    // Gives an error the trail as "LastItem", unless it was logged to go without, and adds it to the trail.
    static std::optional<CrashEvent> SetBeforeSend(CrashEvent event);
    static std::optional<CrashTransaction> SetBeforeSendTransaction(CrashTransaction transaction);

    // Reports a message, with its data unless that is null. `bStacktrace` picks the current scope over a new one.
    static void SendEvent(const std::string& eventName, const Json& eventData = {}, bool bStacktrace = false);
};

namespace CrashReportOptionConfiguration {
// Installs the helper's hooks, and switches reporting off in an editor.
void Configure(CrashOptions& options);
} // namespace CrashReportOptionConfiguration

} // namespace GameLauncher
