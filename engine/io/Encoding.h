#pragma once
#include <optional>
#include <string>
#include <string_view>

// Bytes as text.
namespace Engine {

// Two lower-case digits a byte.
std::string ToHex(std::string_view bytes);

// Padded with "=", without line breaks.
std::string ToBase64(std::string_view bytes);
// With "-" and "_", and without padding.
std::string ToBase64Url(std::string_view bytes);
// Takes both alphabets, padded or not, and skips white space. None for anything else.
std::optional<std::string> FromBase64(std::string_view text);

} // namespace Engine
