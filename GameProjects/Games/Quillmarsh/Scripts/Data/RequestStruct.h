#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Fields.h"
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Quillmarsh {

// What the server says about the player, the shop and the daily tasks. Postcards are in Postcard/PostcardRecords.h.
inline namespace RequestStruct {

// The reply of a request that only succeeds or fails.
struct Response {
    FIELDS()
};
using HttpSaveDataResponse = Response;
using HttpTaskReceiveResponse = Response;

// Where the configuration is: its database, and its JSON.
struct HttpResourceData {
    std::string version, url, dbUrl, commonUrl;
    FIELDS(version, url, dbUrl, commonUrl)
};

struct HttpUserDataResponse {
    // The saved record as JSON; empty when there is none.
    std::string userData;
    HttpResourceData resource;
    // Not 0 when the acorn shop is open to the player.
    int canBuyToken = 0;
    FIELDS(userData, resource, canBuyToken)
};

struct HttpSaveRankData {
    // The week's first day, as yyyyMMdd.
    int64_t period = 0;
    std::string type;
    int64_t total = 0, weekly = 0;
    FIELDS(period, type, total, weekly)
};

// A pass: the level's number, its style, and when, in milliseconds.
struct HttpStageData {
    int64_t id = 0, styleId = 0, time = 0;
    FIELDS(id, styleId, time)
};

struct HttpCompleteData {
    std::vector<HttpSaveRankData> ranks;
    std::vector<HttpStageData> stages;
    FIELDS(ranks, stages)
};

// `num` acorns for so many of the host's coins.
struct HttpProductListData {
    int64_t productId = 0, gold = 0, num = 0;
    FIELDS(productId, gold, num)
};

struct HttpProductListResponse {
    std::vector<HttpProductListData> products;
    // The player's balance.
    int64_t gold = 0;
    FIELDS(products, gold)
};

struct HttpGoldResponse {
    // The player's balance.
    int64_t gold = 0;
    FIELDS(gold)
};

struct TaskReward {
    // An ItemTypeEnum.
    int itemId = 0;
    std::string itemType;
    int64_t number = 0;
    FIELDS(itemId, itemType, number)
};

struct TaskData {
    static constexpr int Ready = 1, InProgress = 2, Claimed = 3;

    int taskId = 0;
    std::string title;
    // How often it must be done, and has been.
    int frequency = 0, finished = 0;
    int status = 0;
    // Of the key that leads into the host app; empty without one.
    std::string btnText, btnLink;
    std::string tips;
    int requiredLevel = 0;
    // When there is one, the key asks this and leaves the game.
    std::string exitPrompt;
    std::vector<TaskReward> rewards;
    FIELDS(taskId, title, frequency, finished, status, btnText, btnLink, tips, requiredLevel, exitPrompt, rewards)
};

struct HttpDailyTasksResponse {
    // When they begin anew.
    std::string tip;
    std::vector<TaskData> tasks;
    FIELDS(tip, tasks)
};

struct HttpDailyTaskNotificationResponse {
    int hasReward = 0;
    FIELDS(hasReward)
};

} // namespace RequestStruct

} // namespace Quillmarsh
