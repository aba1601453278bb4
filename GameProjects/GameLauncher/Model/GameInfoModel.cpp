#include "GameLauncher/Model/GameInfoModel.h"
#include "GameLauncher/Common/Refuse.h"

namespace GameLauncher {

const std::vector<GameInfo>& GameInfoModel::GetAllGameInfos() const {
    static const std::vector<GameInfo> games{
        {"Tovrin", "Tovrin.TovrinContext", "Tovrin", "GameStartScene", "Tovrin", true},
        {"Voskar", "Voskar.VoskarContext", "VoskarApp", "VoskarScene", "", false},
        {"Quillmarsh", "Quillmarsh.QuillmarshContext", "Quillmarsh", "GameStartScene", "Quillmarsh", false},
        {"Zorvik", "Zorvik.ZorvikContext", "Zorvik", "GameStartScene", "Zorvik", false},
        {"TestGame", "TestGame.TestGameContext", "TestGame", "GameStartScene", "TestGame", true},
    };
    return games;
}

const GameInfo* GameInfoModel::GetGameInfo(const std::string& gameId) const {
    for (auto& game : GetAllGameInfos())
        if (game.GameId == gameId) return &game;
    return nullptr;
}

const GameInfo* GameInfoModel::GetGameInfo(const std::string& gameId, std::string_view asker) const {
    auto* info = GetGameInfo(gameId);
    if (!info) Refuse(asker, "无法找到游戏信息: ", gameId);
    return info;
}

} // namespace GameLauncher
