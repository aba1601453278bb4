#include "kit/net/KestoCommonTool.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Url.h"
#include "foundation/Sign.h"
#include <algorithm>

namespace Kesto::Kit::Environment::KestoCommonTool {

using namespace AOT;

namespace {

// Punctuation, then digits, then letters whatever their case, then all outside ASCII.
std::pair<int, int> Rank(unsigned char c) {
    if (c >= '0' && c <= '9') return {1, c};
    if (c >= 'a' && c <= 'z') return {2, c - 'a'};
    if (c >= 'A' && c <= 'Z') return {2, c - 'A'};
    return {c < 0x80 ? 0 : 3, c};
}

// The order in which the servers sort. Of texts that differ only in case, the lower case comes first.
bool InDictionaryOrder(const std::string& a, const std::string& b) {
    if (EqualsIgnoringCase(a, b)) return a > b;
    return std::ranges::lexicographical_compare(a, b, {}, Rank, Rank);
}

} // namespace

std::string GetHttpParamSignStr(const Net::HttpParams& params, int64_t serverTimespan, KestoEnv::EnvType env) {
    if (params.empty()) return {};
    std::vector<std::string> pairs;
    for (auto& [key, value] : params) pairs.push_back(key + "=" + value);
    std::ranges::sort(pairs, InDictionaryOrder);
    return Sign::ComputeMD5(Format("{}|{}|{}", Join(pairs, "&"), serverTimespan, KestoEnv::GetSignKey(env)));
}

void AppendSignParamToForm(Net::HttpParams& params, int64_t serverTimespan, KestoEnv::EnvType env) {
    if (params.empty()) return;
    auto signature = GetHttpParamSignStr(params, serverTimespan, env);
    params["_sign"] = signature;
    params["_time"] = std::to_string(serverTimespan);
}

std::string GetHttpGetParamStr(Net::HttpParams params, int64_t serverTimespan, KestoEnv::EnvType env) {
    AppendSignParamToForm(params, serverTimespan, env);
    return Url::WriteQuery(params, Url::Hex::Lower);
}

} // namespace Kesto::Kit::Environment::KestoCommonTool
