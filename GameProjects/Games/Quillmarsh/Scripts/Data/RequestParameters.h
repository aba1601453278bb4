/*
 * Plain parameter records for the game's requests. Each one builds on HttpCommonRequest, whose
 * `game` is already set, so a caller fills in only what its own struct adds. Numbers start at 0
 * and texts start empty, and nothing here checks that they were set. The members are repeated in
 * the field list below them, so the two change together.
 */
#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Fields.h"
#include <cstdint>
#include <string>

namespace Quillmarsh {

// What the game's requests ask with, by name.
inline namespace RequestStruct {

struct HttpCommonRequest {
    std::string game = "Quillmarsh";
    FIELDS(game)
};

// The saved record and an HttpCompleteData, both as JSON.
struct HttpSaveDataRequest : HttpCommonRequest {
    std::string data, complete;
    // The base is named first, so that `game` belongs to the fields of this request as well.
    FIELDS_OF(HttpCommonRequest, data, complete)
};

struct HttpGoldRequest : HttpCommonRequest {
    int64_t gold = 0;
    FIELDS_OF(HttpCommonRequest, gold)
};

struct HttpRankRequest : HttpCommonRequest {
    std::string type, range, periodType;
    FIELDS_OF(HttpCommonRequest, type, range, periodType)
};

struct HttpSeriesDetailRequest : HttpCommonRequest {
    int64_t seriesId = 0;
    FIELDS_OF(HttpCommonRequest, seriesId)
};

struct HttpReceivedRequest : HttpCommonRequest {
    // The last copy of the page before; 0 for the first page.
    int64_t lastId = 0;
    FIELDS_OF(HttpCommonRequest, lastId)
};

struct HttpDetailsRequest : HttpCommonRequest {
    // Both ids are plain int64_t, so the compiler won't notice if they are swapped; set them by
    // name.
    int64_t id = 0, postcardId = 0;
    FIELDS_OF(HttpCommonRequest, id, postcardId)
};

struct HttpPostcardInfoRequest : HttpCommonRequest {
    int64_t postcardId = 0;
    FIELDS_OF(HttpCommonRequest, postcardId)
};

struct HttpViewPostcardRequest : HttpCommonRequest {
    int64_t id = 0;
    FIELDS_OF(HttpCommonRequest, id)
};

struct HttpAttainPostcardRequest : HttpCommonRequest {
    int64_t postcardId = 0;
    FIELDS_OF(HttpCommonRequest, postcardId)
};

struct HttpSendPostcardRequest : HttpCommonRequest {
    int64_t id = 0, userId = 0;
    FIELDS_OF(HttpCommonRequest, id, userId)
};

struct HttpGetSeriesAwardRequest : HttpCommonRequest {
    int64_t seriesId = 0;
    FIELDS_OF(HttpCommonRequest, seriesId)
};

} // namespace RequestStruct

} // namespace Quillmarsh
