#include "GameLauncher/CrashReport/CrashReportHelper.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/io/Application.h"
#include "engine/io/OnNextReset.h"
#include "foundation/Log.h"
#include <deque>
#include <mutex>

namespace GameLauncher {
namespace {

constexpr size_t _LAST_MSG_COUNT = 20;

std::mutex trailMutex;
// Newest first.
std::deque<std::string> trail;
Subscription recording;

void Reset() {
    recording.Dispose();
    CrashReportHelper::OnBeforeSendEvent = nullptr;
    CrashReportHelper::OnBeforeSendTransaction = nullptr;
    std::lock_guard lock(trailMutex);
    trail.clear();
}

// An empty value removes the tag, which would otherwise still speak of the game before.
void SetTag(CrashScope& scope, const std::string& name, const std::string& value) {
    if (value.empty())
        scope.tags.Remove(name);
    else
        scope.tags[name] = value;
}

void TagCommon(CrashScope& scope, GameConfigModel& config) {
    auto* common = config.GetGameConfigData(EGameName::Common);
    if (!common) return;
    SetTag(scope, "IsBridge", config.IsBridge() ? "True" : "False");
    SetTag(scope, "CommonCodeVersion", common->CodeVersion);
    SetTag(scope, "CommonResVersion", common->ResVersion);
}

void TagStart(CrashScope& scope, const GameStartParamsModel& params, Held<GameConfigModel> config) {
    auto game = ParseEnum<EGameName>(params.GameName());
    SetTag(scope, "GameName", params.GameName());
    SetTag(scope, "GameCodeVersion", game && config ? config->GetGameCodeVersion(*game) : "");
    SetTag(scope, "GameResVersion", game && config ? config->GetGameResVersion(*game) : "");
    SetTag(scope, "Language", params.Language());
    scope.environment = EnumName(params.Environment());
    scope.userId = std::to_string(params.UserId());
    if (!game && !params.GameName().empty()) throw Error("There is no game named " + params.GameName());
}

} // namespace

void CrashReportHelper::Initialize() {
    UpdateScope();
    CrashReports::Flush();
    recording = Log::InfoEvent.Subscribe(RecordLastMsg);
    OnNextReset(Reset);
}

void CrashReportHelper::ConfigureScope(CrashScope& scope) {
    auto config = Launcher::Model<GameConfigModel>();
    if (config) TagCommon(scope, *config);
    if (auto params = Launcher::Model<GameStartParamsModel>()) TagStart(scope, *params, config);
    if (config && config->IsHotFixMode()) return;
    if (auto builtin = GameConfig::Builtin()) SetTag(scope, "BuildTime", builtin->BuildTime);
}

CrashScope CrashReportHelper::GetScope() {
    CrashScope scope;
    ConfigureScope(scope);
    return scope;
}

void CrashReportHelper::RecordLastMsg(const std::string& tag, const std::string& msg) {
    if (msg.empty()) return;
    std::lock_guard lock(trailMutex);
    trail.push_front(tag.empty() ? msg : "[" + tag + "] " + msg);
    if (trail.size() > _LAST_MSG_COUNT) trail.pop_back();
}

std::string CrashReportHelper::AddLastMsg(const std::string& msg) {
    if (msg.empty()) return msg;
    std::string text;
    std::lock_guard lock(trailMutex);
    for (auto& line : trail) text += line + "\n\n";
    return text;
}

std::optional<CrashEvent> CrashReportHelper::SetBeforeSend(CrashEvent original) {
    auto event = OnBeforeSendEvent ? OnBeforeSendEvent(std::move(original)) : std::move(original);
    if (!event || !event->error || event->level < CrashLevel::Error) return event;

    auto [text, trace] = *event->error;
    if (!trace.empty()) text += "\n" + trace;
    if (!text.contains("NoRecentLogs")) event->extra["LastItem"] = AddLastMsg(text);
    RecordLastMsg(EnumName(*event->level), text);
    return event;
}

std::optional<CrashTransaction> CrashReportHelper::SetBeforeSendTransaction(CrashTransaction transaction) {
    return OnBeforeSendTransaction ? OnBeforeSendTransaction(std::move(transaction)) : std::move(transaction);
}

void CrashReportHelper::SendEvent(const std::string& eventName, const Json& eventData, bool bStacktrace) {
    CrashEvent event{.message = eventName};
    if (!eventData.IsNull()) event.extra["eventData"] = eventData.IsText() ? eventData.AsText() : eventData.Write();
    CrashReports::Capture(std::move(event), bStacktrace ? std::nullopt : std::optional(GetScope()));
}

void CrashReportOptionConfiguration::Configure(CrashOptions& options) {
    options.enabled = Application::Platform() != RuntimePlatform::Editor;
    options.beforeSend = CrashReportHelper::SetBeforeSend;
    options.beforeSendTransaction = CrashReportHelper::SetBeforeSendTransaction;
}

} // namespace GameLauncher
