#pragma once
#include <cstdint>
#include <string_view>

// What setting and editing text has to know about code points.
namespace Engine::Unicode {

// Their punctuation too.
bool IsChineseOrJapanese(char32_t code);
// Spaces at which a line may break.
bool IsSpace(char32_t code);
// Control codes, joiners and the like, which have no picture and take no room.
bool IsInvisible(char32_t code);
// Belongs to the character before it, and shows nothing.
constexpr char32_t InvisibleMark = 0xFE00;
// Accents, vowel signs and the like, which stand above or below a letter and take no room.
bool IsMark(char32_t code);
// Letters that are shaped together have one number; Latin and the scripts of East Asia count as one. It is 0 for
// what any script uses, such as digits and punctuation.
uint32_t ScriptOf(char32_t code);

// Where the cluster that begins at `start` ends. A cluster is what a reader takes for one character: a letter with
// its accents, a flag, a family of emoji.
size_t ClusterEnd(std::u32string_view text, size_t start);
// Whether a cluster is meant to be drawn in colour, even where the text's font has it too.
bool IsEmoji(std::u32string_view cluster);

// Between two clusters, given by their first code points. Latin and Korean break between words, Chinese and Japanese
// between characters; never before closing punctuation and small kana, nor after opening punctuation.
bool CanBreakLine(char32_t before, char32_t after);

} // namespace Engine::Unicode
