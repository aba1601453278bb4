#include "GameLauncher/Model/GameConfigModel.h"

namespace GameLauncher {

GameConfigData* GameConfigModel::GetGameConfigData(EGameName game) {
    for (auto& entry : _config.GameConfigList)
        if (entry.GameName == game) return &entry;
    return nullptr;
}

const GameResConfigData* GameConfigModel::GetGameResConfig(EGameName game) {
    auto* entry = GetGameConfigData(game);
    return entry ? &entry->GameResConfigData : nullptr;
}

std::string GameConfigModel::GetGameCodeVersion(EGameName game) {
    auto* entry = GetGameConfigData(game);
    return entry ? entry->CodeVersion : "";
}

std::string GameConfigModel::GetGameResVersion(EGameName game) {
    auto* entry = GetGameConfigData(game);
    return entry ? entry->ResVersion : "";
}

} // namespace GameLauncher
