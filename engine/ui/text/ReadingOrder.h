#pragma once
#include "engine/ui/text/ShapedText.h"
#include <span>

namespace Engine {

// Which characters of a text are read from the right, by Unicode's rules. The text as a whole runs from the left, as
// all our languages do, and codes that force a direction are ignored: a nickname cannot turn its sentence round.
class ReadingOrder {
public:
    explicit ReadingOrder(std::span<const ShapedText::Character> characters);

    bool IsRightToLeft(int character) const { return !_levels.empty() && _levels[character] % 2; }
    // The characters of a line, as they stand on the screen. With an ellipsis `end` is among them, and stands for it:
    // whoever reads meets it last.
    std::vector<int> FromTheLeft(int first, int end, bool hasEllipsis) const;

    // A name for the middle of a sentence. After one that is read from the right, a number would else change sides.
    static std::string SetApart(std::string name);

private:
    // How many changes of direction each character lies within. Empty when all is read from the left.
    std::vector<signed char> _levels;
};

} // namespace Engine
