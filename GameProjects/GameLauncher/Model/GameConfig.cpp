#include "GameLauncher/Model/GameConfig.h"
#include "GameLauncher/LauncherSettings.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Json.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {

std::optional<GameConfig> ReadDelivered(const std::string& path) {
    if (!Files::Exists(path)) return std::nullopt;
    try {
        auto config = ReadJson<std::optional<GameConfig>>(Files::ReadText(path));
        if (!config) throw Error("The file is empty");
        return config;
    } catch (const std::exception& error) {
        Log::Error("GameConfig", "The delivered configuration is not used:", error);
        return std::nullopt;
    }
}

} // namespace

std::string GameResConfigData::GetCDNHost() const {
    switch (LocalResHost) {
    case ECDNType::Test: return LauncherSettings::Current().testCdnHost;
    case ECDNType::Local: return LauncherSettings::Current().localCdnHost;
    default: return "";
    }
}

std::optional<GameConfig> GameConfig::Builtin() {
    auto file = Assets::LoadBuiltin<TextAsset>("GameConfig");
    return file ? ReadJson<std::optional<GameConfig>>(file->Text()) : std::nullopt;
}

std::optional<GameConfig> GameConfig::OverrideRuntimeConfigByHotUpdate() {
    auto folder = Application::DataFolder() + "/ostrel/hotUpdate";
    auto config = ReadDelivered(folder + "/GameConfig.txt");
    Guard([&] {
        if (Files::Delete(folder)) EngineLog::Info("<color=red>更新结束,清理hotUpdate目录..</color>");
    });
    return config;
}

} // namespace GameLauncher
