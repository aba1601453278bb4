#pragma once
#include "engine/core/Json.h"
#include "engine/io/Url.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// A handler raises it to answer with an error number.
class ApiError : public Error {
public:
    // The numbers with which the server itself refuses a request.
    static constexpr int BadRequest = 400, BadToken = 401, BadSignature = 403, NotFound = 404;

    ApiError(int number, const std::string& text, Json data = Json::Object())
        : Error(text), number(number), data(std::move(data)) {}

    int number;
    Json data;
};

// A request whose headers, token and signature were good.
struct ApiRequest {
    std::string method, path;
    int64_t userId = 0;
    // "zh-CN", "zh-HK", "zh-TW", "en-US", "ja-JP" or "ko-KR".
    std::string language;
    bool throughHost = false;
    // In the order in which they were sent, without the signature.
    UrlParameters parameters;

    // A parameter that is missing, or is no number, raises ApiError.
    std::string Text(std::string_view name) const;
    int64_t Number(std::string_view name) const;
    int64_t Number(std::string_view name, int64_t whenMissing) const;

    // In the request's language: the Japanese and Korean stand in Phrasebook.cpp, and traditional Chinese is converted.
    std::string Say(std::string_view english, std::string_view chinese) const;
};

} // namespace StandIns
