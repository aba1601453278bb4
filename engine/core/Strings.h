#pragma once
#include <string>
#include <string_view>
#include <vector>

// Texts are UTF-8. Letter case and white space mean ASCII's.
namespace Engine {

std::string_view Trim(std::string_view text);
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);

// Keeps empty pieces; an empty text gives one empty piece.
std::vector<std::string> Split(std::string_view text, char separator);
// The pieces between runs of white space.
std::vector<std::string> SplitWords(std::string_view text);
std::string Join(const std::vector<std::string>& pieces, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);
// Every address in the text loses its query, where tokens stand.
std::string WithoutQueries(std::string text);

// Each byte that is not part of a well-formed character becomes U+FFFD.
std::u32string ToCodePoints(std::string_view text);
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u32string_view codePoints);

} // namespace Engine
