/*
 * Cuts, joins, rewrites and re-encodes text, with no state kept between calls. Split, SplitWords,
 * ReplaceAll and WithoutQueries walk a view and shorten it from the front until nothing is left to
 * find. All decoding passes through TakeCodePoint: ToCodePoints calls it until the text is empty
 * and ToUtf16 builds on ToCodePoints, so both treat bad bytes alike. ToUtf8 goes the other way and
 * applies the same IsCharacter test.
 */
#include "engine/core/Strings.h"
#include <algorithm>
#include <bit>

namespace Engine {

namespace {

constexpr std::string_view WhiteSpace = " \t\r\n\f\v";
constexpr char32_t Replacement = 0xFFFD;

char Lower(char c) { return c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c; }
char Upper(char c) { return c >= 'a' && c <= 'z' ? char(c - 'a' + 'A') : c; }
bool IsCharacter(char32_t point) { return point <= 0x10FFFF && (point < 0xD800 || point > 0xDFFF); }
size_t Utf8Length(char32_t point) { return point < 0x80 ? 1 : point < 0x800 ? 2 : point < 0x10000 ? 3 : 4; }

// Takes one character, or one bad byte, off the front.
char32_t TakeCodePoint(std::string_view& text) {
    // The text must not be empty, as front() does not check.
    auto lead = static_cast<unsigned char>(text.front());
    text.remove_prefix(1);
    // The leading one bits give the length: 0xE6 is 11100110, so three bytes. None means ASCII, a
    // single one a continuation byte.
    size_t length = std::countl_one(lead);
    if (length == 0) return lead;
    // From here on, a failure has used up the lead byte only, so the next call starts at the byte
    // behind it.
    if (length == 1 || length > 4 || text.size() < length - 1) return Replacement;
    // For three bytes the mask is 0x0F, and 0xE6 leaves 6.
    char32_t point = lead & (0x7F >> length);
    for (char next : text.substr(0, length - 1)) {
        if ((next & 0xC0) != 0x80) return Replacement;
        point = point << 6 | (next & 0x3F);
    }
    // The length test refuses overlong forms: C0 AF decodes to 0x2F, which needs one byte, not
    // two.
    if (!IsCharacter(point) || Utf8Length(point) != length) return Replacement;
    text.remove_prefix(length - 1);
    return point;
}

} // namespace

std::string_view Trim(std::string_view text) {
    size_t first = text.find_first_not_of(WhiteSpace);
    if (first == text.npos) return text.substr(text.size());
    // The last search must succeed, because a character that is no white space was found above.
    return text.substr(first, text.find_last_not_of(WhiteSpace) - first + 1);
}

std::string ToLower(std::string_view text) {
    std::string result(text);
    std::ranges::transform(result, result.begin(), Lower);
    return result;
}

std::string ToUpper(std::string_view text) {
    std::string result(text);
    std::ranges::transform(result, result.begin(), Upper);
    return result;
}

bool EqualsIgnoringCase(std::string_view a, std::string_view b) { return std::ranges::equal(a, b, {}, Lower, Lower); }

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        pieces.emplace_back(text.substr(0, end));
    // What follows the last separator, or the whole text when there is none.
    pieces.emplace_back(text);
    return pieces;
}

std::vector<std::string> SplitWords(std::string_view text) {
    std::vector<std::string> words;
    // Trim has put the last word at the very front, so its size is what must be cut off.
    for (text = Trim(text); !text.empty(); text = Trim(text.substr(words.back().size())))
        words.emplace_back(text.substr(0, text.find_first_of(WhiteSpace)));
    return words;
}

std::string Join(const std::vector<std::string>& pieces, std::string_view separator) {
    std::string joined;
    for (auto& piece : pieces) {
        // Compares addresses, not contents, so that equal pieces still get their separator.
        if (&piece != &pieces.front()) joined += separator;
        joined += piece;
    }
    return joined;
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
    std::string result;
    // Only the text behind a match is searched again, never what was put in. An empty `from` would
    // match at 0 forever, so it changes nothing.
    for (size_t at; !from.empty() && (at = text.find(from)) != text.npos; text.remove_prefix(at + from.size()))
        result.append(text.substr(0, at)).append(to);
    return result.append(text);
}

// Every line of the log passes here, and may hold a whole reply: the time grows no faster than the text.
std::string WithoutQueries(std::string text) {
    // Unsigned, because bytes of non-ASCII characters could be negative as char and would then
    // count as control characters.
    auto endsAddress = [](uint8_t letter) { return letter <= ' ' || std::string_view("\"'<>`").contains(letter); };
    std::string result;
    for (std::string_view rest = text; !rest.empty();) {
        std::string_view word(rest.begin(), std::ranges::find_if(rest, endsAddress));
        // In JSON the slashes may be escaped.
        size_t address = std::min(word.find("://"), word.find(":\\/\\/"));
        // Without an address the position is npos, and the whole word stays. A question mark
        // before the address stays too.
        result += word.substr(0, word.find('?', address));
        rest.remove_prefix(word.size());
        std::string_view gap(rest.begin(), std::ranges::find_if_not(rest, endsAddress));
        result += gap;
        rest.remove_prefix(gap.size());
    }
    return result;
}

std::u32string ToCodePoints(std::string_view text) {
    std::u32string points;
    while (!text.empty()) points += TakeCodePoint(text);
    return points;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    for (char32_t point : ToCodePoints(text)) {
        if (point < 0x10000) {
            units += char16_t(point);
        } else {
            // U+1F3B5 less 0x10000 is 0xF3B5; its upper bits, 0x3C, give D83C, and the low ten,
            // 0x3B5, give DFB5.
            units += char16_t(0xD800 + ((point - 0x10000) >> 10));
            units += char16_t(0xDC00 + (point & 0x3FF));
        }
    }
    return units;
}

std::string ToUtf8(std::u32string_view codePoints) {
    std::string text;
    for (char32_t point : codePoints) {
        if (!IsCharacter(point)) point = Replacement;
        size_t rest = Utf8Length(point) - 1;
        // The cast keeps the low byte. For U+6B4C `rest` is 2: 0xFF80 >> 2 ends in E0, and with
        // the top bits, 6, it makes E6.
        text += char(rest == 0 ? point : 0xFF80 >> rest | point >> 6 * rest);
        while (rest-- > 0) text += char(0x80 | (point >> 6 * rest & 0x3F));
    }
    return text;
}

} // namespace Engine
