#include "engine/io/Encoding.h"
#include <cstdint>

namespace Engine {
namespace {

std::string EncodeSixes(std::string_view bytes, const char* alphabet) {
    std::string text;
    text.reserve(bytes.size() / 3 * 4 + 4);
    unsigned bits = 0;
    int count = 0;
    for (uint8_t byte : bytes) {
        bits = bits << 8 | byte;
        for (count += 8; count >= 6; count -= 6) text += alphabet[bits >> (count - 6) & 63];
    }
    if (count) text += alphabet[bits << (6 - count) & 63];
    return text;
}

int SixBitsOf(char c) {
    if (c >= 'A' && c <= 'Z') return c - 'A';
    if (c >= 'a' && c <= 'z') return c - 'a' + 26;
    if (c >= '0' && c <= '9') return c - '0' + 52;
    if (c == '+' || c == '-') return 62;
    return c == '/' || c == '_' ? 63 : -1;
}

} // namespace

std::string ToHex(std::string_view bytes) {
    const char* digits = "0123456789abcdef";
    std::string text;
    for (uint8_t byte : bytes) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

std::string ToBase64(std::string_view bytes) {
    auto text = EncodeSixes(bytes, "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/");
    while (text.size() % 4) text += '=';
    return text;
}

std::string ToBase64Url(std::string_view bytes) {
    return EncodeSixes(bytes, "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_");
}

std::optional<std::string> FromBase64(std::string_view text) {
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3 + 2);
    unsigned bits = 0;
    int count = 0, padding = 0;
    for (char c : text) {
        if (c == ' ' || c == '\t' || c == '\r' || c == '\n') continue;
        if (c == '=') {
            ++padding;
            continue;
        }
        int six = SixBitsOf(c);
        if (six < 0 || padding) return std::nullopt;
        bits = bits << 6 | six;
        if ((count += 6) >= 8) bytes += char(bits >> (count -= 8));
    }
    // Each "=" stands for two bits left over; six would be a character that completes no byte.
    if (count == 6 || padding > count / 2) return std::nullopt;
    return bytes;
}

} // namespace Engine
