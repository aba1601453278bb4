#pragma once
#include "Quillmarsh/Scripts/Data/RankRecords.h"
#include "Quillmarsh/Scripts/Data/RequestParameters.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// The records that the server keeps for a player.
ENUM(EGetAndPostDataKey, BaseData, KeyItems)

// The server's side of the player's records and of the acorn shop. Failures are raised; an empty JSON text fails
// without a request. To save, use the commands of SaveCommands.h.
class UserDataService : public GameService<UserDataService> {
public:
    Task<HttpUserDataResponse> GetUserData() const;
    Task<HttpUserDataResponse> GetKeyItemsData() const;
    // `complete` is an HttpCompleteData as JSON, or empty.
    Task<HttpSaveDataResponse> PostSaveUserData(std::string saveDataJson, std::string complete) const;
    Task<HttpSaveDataResponse> PostKeyItemsData(std::string keyItemsDataJson) const;

    Task<HttpProductListResponse> GetProducts() const;
    // The key items hold the bought acorns already: the server takes the coins and stores them, both or neither.
    Task<HttpGoldResponse> PostBuyProduct(int64_t productId, std::string keyItemsDataJson) const;

    Task<Response> PostEnterFirstLevel() const;
    // The seconds that a level has taken.
    Task<Response> PostGameDuration(int duration) const;
    Task<RankListData> GetGameRank(std::string type, std::string range, std::string periodType) const;
};

} // namespace Quillmarsh
