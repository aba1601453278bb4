/*
 * Brings the launcher up in a fixed order: drafts are deleted, then logging, crash reports and
 * assets are set up, and only then does the context start and the scene's objects get their
 * components.
 */
#include "GameLauncher/Boot/Main.h"
#include "GameLauncher/Boot/MemoryUsageChanged.h"
#include "GameLauncher/CrashReport/CrashReportHelper.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/LauncherSettings.h"
#include "GameLauncher/TopView/TopView.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "foundation/FileLogWriter.h"

namespace GameLauncher {
namespace {

void StartCrashReports() {
    CrashOptions options{.url = LauncherSettings::Current().crashReportUrl};
    CrashReportOptionConfiguration::Configure(options);
    CrashReports::Start(std::move(options));
}

// Each folder has a guard of its own, so that a failure in the first does not keep the second from
// its turn.
void DeleteDrafts() {
    for (auto& folder : {Application::DataFolder(), Application::CacheFolder()})
        Guard([&] { Files::DeleteDrafts(folder); });
}

} // namespace

void Main::Start() {
    // A context that exists already means a running launcher, which a second start would reset.
    if (Contexts::Get<GameLauncherContext>()) return;
    DeleteDrafts();
    if (Application::Platform() != RuntimePlatform::Web) Log::SetLogWriter(std::make_unique<FileLogWriter>());
    StartCrashReports();
    Assets::Initialize();
    Contexts::Restart<GameLauncherContext>();
    if (auto object = Scenes::FindObject("TopViewCanvas")) object->Add<TopView>();
    if (auto object = Scenes::FindObject("MemoryUsageChanged")) object->Add<MemoryUsageChanged>();
}

} // namespace GameLauncher
