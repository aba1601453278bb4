/*
 * Turns each call on the player's data into one GameRequest. Records are read through GetRecord
 * and sent through PostRecord, which label them with the name of an EGetAndPostDataKey; products,
 * events and ranks go to GameRequest directly. Nothing is kept here between calls.
 */
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameRequest.h"
#include "engine/core/Format.h"

namespace Quillmarsh {
namespace {
template <class T>
Task<T> PostRecord(const char* path, EGetAndPostDataKey key, std::string json, HttpParams params = {}) {
    // Thrown inside a coroutine, so the error reaches the caller through the task, before a
    // request is made.
    if (json.empty()) throw Error(Format("There are no {} to send", key));
    // Added to the caller's extra parameters; entries named "key" or "data" would be overwritten.
    params["key"] = EnumName(key);
    params["data"] = std::move(json);
    co_return co_await GameRequest::Post<T>(path, params);
}

Task<HttpUserDataResponse> GetRecord(EGetAndPostDataKey key) {
    return GameRequest::Get<HttpUserDataResponse>(RequestDefine::UserData_Get, {{"key", EnumName(key)}});
}
} // namespace

Task<HttpUserDataResponse> UserDataService::GetUserData() const { return GetRecord(EGetAndPostDataKey::BaseData); }

Task<HttpUserDataResponse> UserDataService::GetKeyItemsData() const { return GetRecord(EGetAndPostDataKey::KeyItems); }

Task<HttpSaveDataResponse> UserDataService::PostSaveUserData(std::string saveDataJson, std::string complete) const {
    HttpParams params;
    // Left out when empty, so the server does not receive a blank value.
    if (!complete.empty()) params["complete"] = complete;
    return PostRecord<Response>(RequestDefine::SaveUserData_Post, EGetAndPostDataKey::BaseData, saveDataJson, params);
}

Task<HttpSaveDataResponse> UserDataService::PostKeyItemsData(std::string keyItemsDataJson) const {
    return PostRecord<Response>(RequestDefine::SaveUserData_Post, EGetAndPostDataKey::KeyItems, keyItemsDataJson);
}

Task<HttpProductListResponse> UserDataService::GetProducts() const {
    return GameRequest::Get<HttpProductListResponse>(RequestDefine::Products_Get);
}

Task<HttpGoldResponse> UserDataService::PostBuyProduct(int64_t productId, std::string keyItemsDataJson) const {
    // Sends the same kind of record as PostKeyItemsData, but to the purchase path and together
    // with the product's id.
    return PostRecord<HttpGoldResponse>(RequestDefine::BuyProduct_Post, EGetAndPostDataKey::KeyItems, keyItemsDataJson,
                                        {{"productId", productId}});
}

Task<Response> UserDataService::PostEnterFirstLevel() const {
    return GameRequest::Post<Response>(RequestDefine::ReportEvent_Post, {{"event", "enterFirstLevel"}});
}

Task<Response> UserDataService::PostGameDuration(int duration) const {
    // Shares its path with PostEnterFirstLevel; the "event" value tells the two reports apart, and
    // only this one carries a duration.
    return GameRequest::Post<Response>(RequestDefine::ReportEvent_Post, {{"event", "gameEnd"}, {"duration", duration}});
}

Task<RankListData> UserDataService::GetGameRank(std::string type, std::string range, std::string periodType) const {
    return GameRequest::Get<RankListData>(RequestDefine::Ranklist_Get,
                                          {{"type", type}, {"range", range}, {"periodType", periodType}});
}

} // namespace Quillmarsh
