/*
 * Takes web addresses apart and writes and reads their percent signs and queries. Parse takes the
 * scheme off the front, then cuts fragment, query and path off the end, until only user, host and
 * port are left. Encode and Escape share one loop and differ in which characters stay; the query
 * functions build on Encode and Decode.
 */
#include "engine/io/Url.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Paths.h"
#include <algorithm>
#include <charconv>

namespace Engine {
namespace {

bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

bool IsAlphanumericOr(char c, std::string_view others) {
    return IsLetter(c) || (c >= '0' && c <= '9') || others.contains(c);
}

bool IsScheme(std::string_view text) {
    return !text.empty() && IsLetter(text[0]) &&
           std::ranges::all_of(text, [](char c) { return IsAlphanumericOr(c, "+-."); });
}

// Takes the first `mark` and all behind it off the text, and answers what was behind it.
std::string_view CutOff(std::string_view& text, char mark) {
    auto at = text.find(mark);
    if (at == text.npos) return {};
    auto rest = text.substr(at + 1);
    text = text.substr(0, at);
    return rest;
}

std::string PercentEncode(std::string_view text, Url::Hex digits, bool (*stays)(char)) {
    std::string encoded;
    for (char c : text) {
        if (stays(c))
            encoded += c;
        else
            encoded += Format(digits == Url::Hex::Upper ? "%{:02X}" : "%{:02x}", int(uint8_t(c)));
    }
    return encoded;
}

} // namespace

std::optional<Url> Url::Parse(std::string_view text) {
    text = Trim(text);
    auto schemeEnd = text.find("://");
    if (schemeEnd == text.npos || !IsScheme(text.substr(0, schemeEnd))) return std::nullopt;

    Url url{.scheme = ToLower(text.substr(0, schemeEnd))};
    text.remove_prefix(schemeEnd + 3);
    url.fragment = CutOff(text, '#');
    url.query = CutOff(text, '?');
    url.path = '/' + std::string(CutOff(text, '/'));
    // Drops a user name and password. Without an '@', npos + 1 is 0 and nothing goes.
    text.remove_prefix(text.rfind('@') + 1);

    // In "[::1]" the colons belong to the address. "[::1]:80" does not end with the bracket, so
    // its last colon starts the port.
    if (auto colon = text.rfind(':'); colon != text.npos && !text.ends_with(']')) {
        // A port that is no number becomes -1, which the check below refuses.
        url.port = ParseInt(text.substr(colon + 1)).value_or(-1);
        text = text.substr(0, colon);
    }
    url.host = ToLower(text);
    if (url.port < 0 || url.port > 65535 || url.host.contains(' ')) return std::nullopt;
    if (url.host.empty() && url.scheme != "file") return std::nullopt;
    return url;
}

bool Url::IsWeb() const { return scheme == "http" || scheme == "https"; }

bool Url::IsLoopback() const { return host == "127.0.0.1" || host == "localhost"; }

// Decoded first, so an escaped slash parts names too: "/a%2Fb" gives "b".
std::string Url::FileName() const { return Paths::Name(Decode(path)); }

std::string Url::WithoutQuery(std::string_view url) { return std::string(url.substr(0, url.find('?'))); }

std::string Url::Encode(std::string_view text, Hex digits) {
    return PercentEncode(text, digits, [](char c) { return IsAlphanumericOr(c, "-._~"); });
}

std::string Url::Escape(std::string_view url) {
    // A '%' stays, so what is already escaped is not escaped twice: "a b%20" gives "a%20b%20".
    // Bytes from 0x80 up fail one of the two comparisons, whether char is signed or not.
    return PercentEncode(url, Hex::Upper, [](char c) { return c > ' ' && c < 0x7F; });
}

std::string Url::Decode(std::string_view text) {
    std::string decoded;
    for (size_t at = 0; at < text.size(); ++at) {
        uint8_t byte = 0;
        const char* digits = text.data() + at + 1;
        // Both digits must be there and be hex; otherwise the '%' stays as it is. "a%20b%4" gives
        // "a b%4".
        bool escaped =
            text[at] == '%' && at + 2 < text.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2;
        decoded += escaped ? char(byte) : text[at];
        if (escaped) at += 2;
    }
    return decoded;
}

std::string Url::WriteQuery(const UrlParameters& parameters, Hex digits) {
    std::vector<std::string> pairs;
    for (auto& [key, value] : parameters) pairs.push_back(Encode(key, digits) + '=' + Encode(value, digits));
    return Join(pairs, "&");
}

UrlParameters Url::ReadQuery(std::string_view query) {
    UrlParameters parameters;
    // Plus signs become spaces before the decoding, so that "%2B" still gives a plus. Splitting
    // also comes first, which keeps an escaped '&' within its value.
    for (std::string_view key : Split(ReplaceAll(query, "+", " "), '&')) {
        if (key.empty()) continue;
        auto value = CutOff(key, '=');
        // A key without '=' gets an empty value, and of equal keys the last one counts.
        parameters[Decode(key)] = Decode(value);
    }
    return parameters;
}

} // namespace Engine
