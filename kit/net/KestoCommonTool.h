#pragma once
#include "kit/net/HttpParams.h"
#include "kit/net/KestoEnv.h"
#include <cstdint>

// The signature that the game servers ask of a direct request. Times are seconds since 1970 by the servers' clock.
// A request without parameters is not signed: they give an empty text and gain nothing.
namespace Kesto::Kit::Environment::KestoCommonTool {

// The MD5 of "a=1&b=2|time|key", with the pairs in dictionary order and nothing escaped.
std::string GetHttpParamSignStr(const Net::HttpParams& params, int64_t serverTimespan, KestoEnv::EnvType env);

// Sets "_sign" and "_time".
void AppendSignParamToForm(Net::HttpParams& params, int64_t serverTimespan, KestoEnv::EnvType env);

// The signed parameters in their own order, percent-encoded: for a URL's query and for a form.
std::string GetHttpGetParamStr(Net::HttpParams params, int64_t serverTimespan, KestoEnv::EnvType env);

} // namespace Kesto::Kit::Environment::KestoCommonTool
