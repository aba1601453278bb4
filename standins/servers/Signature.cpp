/*
 * Signs parameters with an MD5 over their sorted name=value pairs, the time and a key, and checks
 * such a signature by working it out again. Both ways go through SignatureOf, which must see the
 * parameters without "_sign" and "_time": so Signed adds them after hashing, and Verified removes
 * them before.
 */
#include "standins/servers/Signature.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include <algorithm>

namespace StandIns {
namespace {

// The order of a dictionary: signs, digits, letters, whatever their case; only then small letters before capitals.
auto DictionaryKey(const std::string& text) {
    std::pair<std::vector<int>, std::vector<bool>> key;
    for (uint8_t c : text) {
        bool capital = c >= 'A' && c <= 'Z';
        int small = capital ? c - 'A' + 'a' : c;
        // The group times 256 outweighs every byte, so "_" comes before "1" and "1" before "a".
        // Bytes above 127 count as letters and follow "z".
        int group = (small >= 'a' && small <= 'z') || small > 127 ? 2 : small >= '0' && small <= '9' ? 1 : 0;
        key.first.push_back(group * 256 + small);
        key.second.push_back(capital);
    }
    return key;
}

std::string SignatureOf(const UrlParameters& parameters, int64_t unixSeconds, const std::string& key) {
    std::vector<std::string> pairs;
    for (auto& [name, value] : parameters) pairs.push_back(name + '=' + value);
    std::ranges::sort(pairs, {}, DictionaryKey);
    return ToHex(Hash::Md5(Format("{}|{}|{}", Join(pairs, "&"), unixSeconds, key)));
}

} // namespace

UrlParameters Signed(UrlParameters parameters, int64_t unixSeconds, const std::string& key) {
    if (parameters.empty()) return parameters;
    parameters["_sign"] = SignatureOf(parameters, unixSeconds, key);
    parameters["_time"] = Format("{}", unixSeconds);
    return parameters;
}

std::optional<UrlParameters> Verified(UrlParameters parameters, const std::string& key) {
    // Nothing at all passes unsigned, as Signed leaves it, but a signature with no other
    // parameters is refused below.
    if (parameters.empty()) return parameters;
    auto signature = parameters.ValueOr("_sign");
    auto time = ParseInt64(parameters.ValueOr("_time"));
    parameters.Remove("_sign");
    parameters.Remove("_time");
    if (!time || parameters.empty() || signature != SignatureOf(parameters, *time, key)) return std::nullopt;
    return parameters;
}

} // namespace StandIns
