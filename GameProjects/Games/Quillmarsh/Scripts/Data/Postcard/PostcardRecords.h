#pragma once
#include "Quillmarsh/Scripts/Data/RequestStruct.h"

namespace Quillmarsh {

// What the server says about postcards. A card has a `postcardId`; each copy of it has an `id` of its own. Times are
// in milliseconds, and `awards` are texts for LevelConfigHelper::GetItemsDictionaryByString.
inline namespace RequestStruct {

// The `status` of a copy: the player's own, or one that was received.
namespace PostcardStatus {
inline constexpr int64_t Unsent = 0, Sent = 1, Unopened = 2, Opened = 3;
}

using HttpPostcardViewResponse = Response;
using HttpGetSeriesAwardResponse = Response;

struct HttpCommonUserData {
    int64_t userId = 0;
    std::string nickname, portrait, gender;
    int64_t level = 0, vipExpires = 0, isDisplayVip = 0, brisantExpires = 0, brisantLevel = 0, isDisplayBrisant = 0;
    FIELDS(userId, nickname, portrait, gender, level, vipExpires, isDisplayVip, brisantExpires, brisantLevel,
           isDisplayBrisant)
};

// A card's snippet of its song; the address is empty when it has none.
struct HttpBeatData {
    std::string snippetUrl, musicBegins, musicEnd;
    FIELDS(snippetUrl, musicBegins, musicEnd)
};

// The series whose reward can be claimed, and the received cards that are unopened.
struct HttpPostcardDotResponse {
    int64_t award = 0, received = 0;
    FIELDS(award, received)
};

struct HttpSeriesListData {
    static constexpr int64_t RewardReady = 1, RewardClaimed = 2;

    int64_t seriesId = 0;
    std::string name, image;
    // 1 when it has a copy to send.
    int64_t canPost = 0;
    // How many cards are collected, of `number`.
    int64_t unlockNumber = 0, number = 0;
    int64_t rewardReceive = 0;
    std::string awards;
    FIELDS(seriesId, name, image, canPost, unlockNumber, number, rewardReceive, awards)
};

struct HttpPostcardSeriesResponse {
    // All cards, those collected, and all that were received.
    int64_t total = 0, unlock = 0, received = 0;
    std::vector<HttpSeriesListData> list;
    FIELDS(total, unlock, received, list)
};

struct HttpSeriesDetailData {
    int64_t postcardId = 0, canPost = 0;
    std::string thumbnail;
    // The player's copies; with none it is locked.
    int64_t number = 0;
    std::string name;
    FIELDS(postcardId, canPost, thumbnail, number, name)
};

struct HttpSeriesDetailResponse {
    int64_t collectNumber = 0;
    // Rich text with square brackets in place of pointed ones.
    std::string collectDisc;
    std::vector<HttpSeriesDetailData> list;
    FIELDS(collectNumber, collectDisc, list)
};

struct HttpReceivedData {
    int64_t id = 0, postcardId = 0, status = 0;
    std::string thumbnail;
    // Who sent it.
    HttpCommonUserData user;
    int64_t receiveTime = 0;
    HttpBeatData beat;
    FIELDS(id, postcardId, status, thumbnail, user, receiveTime, beat)
};

// One page; the counts are those of HttpPostcardSeriesResponse.
struct HttpPostcardReceivedResponse {
    int64_t total = 0, unlock = 0, received = 0;
    std::vector<HttpReceivedData> list;
    FIELDS(total, unlock, received, list)
};

struct HttpPostInfoData {
    // Who got the card, or who sent it to the player. Without them nothing else counts.
    std::optional<HttpCommonUserData> user;
    int64_t time = 0;
    std::string city, weather;
    FIELDS(user, time, city, weather)
};

// One copy of a postcard.
struct HttpDetailsData {
    int64_t id = 0;
    // The face, 1 to 3.
    int64_t templateId = 0;
    std::string postcardPic, lyricTxt;
    int64_t status = 0;
    std::optional<HttpPostInfoData> postInfo;
    // For sending it.
    std::string awards;
    FIELDS(id, templateId, postcardPic, lyricTxt, status, postInfo, awards)
};

struct HttpPostcardDetailsResponse {
    std::vector<HttpDetailsData> list;
    FIELDS(list)
};

// A card as such, owned or not.
struct HttpPostcardInfoResponse {
    int64_t id = 0;
    std::string postcardPic;
    int64_t templateId = 0;
    std::string lyricTxt;
    HttpBeatData beat;
    FIELDS(id, postcardPic, templateId, lyricTxt, beat)
};

// The new copy.
struct HttpAttainPostcardResponse {
    int64_t id = 0;
    FIELDS(id)
};

} // namespace RequestStruct

} // namespace Quillmarsh
