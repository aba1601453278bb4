#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/ContextItem.h"
#include "kits/data/GetResourceVersionsResponse.h"

namespace GameLauncher {

// The server requests that belong to no single game. They fail as those of HttpService do.
class CommonApiService : public BaseService {
public:
    // For a number that the backpack request is to leave out.
    static constexpr int NotGiven = -1;

    // The newest versions of the common package and of that game's.
    Task<GetResourceVersionsResponse> GetResourceVersions(EGameName gameName);
    Task<> PostEmote(int emoteId, int roomId, EGameName gameName, std::string type);
    // Tells the server that the user has left the game.
    Task<> RequestExitOstrel(EGameName gameName);
    Task<> RequestUserBackpack(std::string type, int hideZeroItem, int offset);
};

} // namespace GameLauncher
