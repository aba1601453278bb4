/*
 * Reads a request's parameters for the handlers, turning bad input into an ApiError that the
 * server sends as its reply.
 */
#include "standins/servers/ApiRequest.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "standins/TraditionalCharacters.h"

namespace StandIns {

std::string ApiRequest::Text(std::string_view name) const {
    if (auto* value = parameters.Find(name)) return *value;
    throw ApiError(ApiError::BadRequest, Format("The parameter {} is missing", name));
}

int64_t ApiRequest::Number(std::string_view name) const {
    if (auto number = ParseInt64(Text(name))) return *number;
    throw ApiError(ApiError::BadRequest, Format("The parameter {} is not a number", name));
}

int64_t ApiRequest::Number(std::string_view name, int64_t whenMissing) const {
    // The fallback covers only absence: a parameter that is there but reads "abc" still raises
    // BadRequest.
    return parameters.Contains(name) ? Number(name) : whenMissing;
}

std::string ApiRequest::Say(std::string_view english, std::string_view chinese) const {
    return InLanguage(language, english, chinese);
}

} // namespace StandIns
