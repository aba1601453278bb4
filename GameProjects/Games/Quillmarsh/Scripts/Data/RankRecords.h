#pragma once
#include "GameLauncher/Views/CommonRankView/RankListData.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"

namespace Quillmarsh {

inline namespace RequestStruct {

// Who stands in the launcher's RankData.
using RankUserInfo = User;

// Users with one score.
struct HttpRankData {
    int64_t lastUpdateTime = 0;
    std::vector<HttpCommonUserData> ranks;
    int64_t rankValue = 0;
    FIELDS(lastUpdateTime, ranks, rankValue)
};

struct HttpRankResponse {
    std::vector<HttpRankData> ranks;
    FIELDS(ranks)
};

} // namespace RequestStruct

} // namespace Quillmarsh
