/*
 * Answers questions about code points from fixed ranges, short lists and HarfBuzz's Unicode
 * tables. ClusterEnd builds on the mark, selector and skin tone tests to cut text into clusters;
 * IsEmoji takes such a cluster, and CanBreakLine the first code points of two neighbours. The
 * functions keep no state.
 */
#include "engine/ui/text/Unicode.h"
#include <hb.h>

namespace Engine::Unicode {

namespace {

constexpr char32_t Joiner = 0x200D, ZeroWidthSpace = 0x200B, AsText = 0xFE0E, AsEmoji = 0xFE0F;

constexpr std::u32string_view NeverFirst = U"!%),.:;?]}…‥’”、。〉》」』】〕〗〙〜・ー々ゝゞヽヾ！％），．：；？］｝～·"
                                           U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ";
constexpr std::u32string_view NeverLast = U"([{$£¥‘“〈《「『【〔〖〘（［｛＄￥";
// The symbols below the emoji planes that are coloured without being asked.
constexpr std::u32string_view EmojiSymbols = U"⌚⌛⏩⏪⏫⏬⏰⏳☔☕♈♉♊♋♌♍♎♏♐♑♒♓♿⚓⚡⚪⚫⚽⚾⛄⛅⛎⛔⛪⛲⛳"
                                             U"⛵⛺⛽✅✊✋✨❌❎❓❔❕❗➕➖➗➰➿⬛⬜⭐⭕";

bool Between(char32_t code, char32_t first, char32_t last) { return code >= first && code <= last; }
bool IsFlagLetter(char32_t code) { return Between(code, 0x1F1E6, 0x1F1FF); }
bool IsSkinTone(char32_t code) { return Between(code, 0x1F3FB, 0x1F3FF); }
bool IsSelector(char32_t code) { return Between(code, 0xFE00, 0xFE0F) || Between(code, 0xE0000, 0xE01EF); }
bool IsPictograph(char32_t code) { return Between(code, 0x1F000, 0x1FAFF); }

// The vowels and final consonants of a Korean syllable that is spelled out.
bool IsKoreanTail(char32_t code) { return Between(code, 0x1160, 0x11FF); }

// The vowel signs of many Asian scripts, which stand beside their letter.
bool IsSpacingMark(char32_t code) {
    return hb_unicode_general_category(hb_unicode_funcs_get_default(), code) ==
           HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK;
}

// A line may break on either side of these, with no space needed.
bool StandsAlone(char32_t code) {
    return IsChineseOrJapanese(code) || Between(code, 0x2600, 0x27BF) || IsPictograph(code);
}

bool IsDigit(char32_t code) { return Between(code, U'0', U'9'); }

} // namespace

bool IsChineseOrJapanese(char32_t code) {
    // The Korean letters lie in the midst of the East Asian range and are cut out, as Korean
    // breaks between words.
    bool koreanLetter = Between(code, 0x3130, 0x318F);
    return (Between(code, 0x2E80, 0x9FFF) && !koreanLetter) || Between(code, 0xF900, 0xFAFF) ||
           Between(code, 0xFF01, 0xFF9F) || Between(code, 0x20000, 0x3FFFF);
}

bool IsSpace(char32_t code) { return code == U' ' || code == U'\t' || code == 0x3000 || code == ZeroWidthSpace; }

bool IsInvisible(char32_t code) {
    return (code < U' ' && code != U'\t') || Between(code, 0x7F, 0x9F) || code == 0xAD ||
           Between(code, 0x200B, 0x200F) || Between(code, 0x2028, 0x202E) || Between(code, 0x2060, 0x206F) ||
           code == 0xFEFF || IsSelector(code);
}

bool IsMark(char32_t code) {
    if (code < 0x300) return false;
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), code)) {
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    // Spacing marks are left out since they take room; ClusterEnd asks for them separately.
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK: return true;
    default: return false;
    }
}

uint32_t ScriptOf(char32_t code) {
    switch (hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), code)) {
    case HB_SCRIPT_COMMON:
    case HB_SCRIPT_INHERITED:
    case HB_SCRIPT_UNKNOWN: return 0;
    case HB_SCRIPT_HAN:
    case HB_SCRIPT_HIRAGANA:
    case HB_SCRIPT_KATAKANA:
    case HB_SCRIPT_BOPOMOFO:
    // One shared number keeps mixed Latin and East Asian text in a single run.
    case HB_SCRIPT_HANGUL: return HB_SCRIPT_LATIN;
    default: return script;
    }
}

// `start` must lie inside the text. An e with U+0301 and then an a ends after two code points.
size_t ClusterEnd(std::u32string_view text, size_t start) {
    size_t end = start + 1;
    if (text[start] < U' ') return end;
    // Takes one pair at most, so four flag letters in a row make two flags.
    if (end < text.size() && IsFlagLetter(text[start]) && IsFlagLetter(text[end])) ++end;
    for (; end < text.size() && text[end] >= 0x300; ++end) {
        char32_t code = text[end];
        // A pictograph goes on with the cluster only straight after a joiner: U+1F468 U+200D
        // U+1F469 is one cluster, and without the joiner two.
        bool joined = text[end - 1] == Joiner && (IsPictograph(code) || Between(code, 0x2190, 0x2BFF));
        bool belongs =
            IsMark(code) || IsSpacingMark(code) || IsKoreanTail(code) || IsSelector(code) || IsSkinTone(code);
        if (!joined && code != Joiner && !belongs) break;
    }
    return end;
}

bool IsEmoji(std::u32string_view cluster) {
    // A selector outranks the character's own default, so both are tried before the ranges. The
    // cluster must not be empty.
    if (cluster.size() > 1 && cluster[1] == AsText) return false;
    if (cluster.size() > 1 && (cluster[1] == AsEmoji || IsSkinTone(cluster[1]))) return true;
    return IsPictograph(cluster[0]) || (Between(cluster[0], 0x2300, 0x2BFF) && EmojiSymbols.contains(cluster[0]));
}

bool CanBreakLine(char32_t before, char32_t after) {
    if (IsSpace(after)) return false;
    // No break in "3-4" or before the digits of a negative number.
    bool afterHyphen = (before == U'-' || before == U'–') && !IsDigit(after);
    bool possible = IsSpace(before) || afterHyphen || StandsAlone(before) || StandsAlone(after);
    // The lists overrule every reason to break, even a space: a "!" after a space stays on its
    // line.
    return possible && !NeverFirst.contains(after) && !NeverLast.contains(before);
}

} // namespace Engine::Unicode
