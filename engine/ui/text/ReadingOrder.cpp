/*
 * Works out once for a whole text how deeply each character is nested in changes of direction, and
 * later uses these levels to put any single line into screen order. The constructor hands
 * character types and brackets to FriBidi, and FromTheLeft only reads the result, so lines can be
 * cut anew without repeating the analysis.
 */
#include "engine/ui/text/ReadingOrder.h"
#include "engine/core/Strings.h"
#include <algorithm>
#include <fribidi.h>
#include <numeric>

namespace Engine {

namespace {

// A paragraph separator counts as a left-to-right letter, so right-to-left words before and after
// a line break do not fuse into one stretch. Embeddings, overrides and isolates become neutral and
// lose their force.
FriBidiCharType DirectionOf(const ShapedText::Character& character) {
    FriBidiCharType type = fribidi_get_bidi_type(character.code);
    if (type == FRIBIDI_TYPE_BS) return FRIBIDI_TYPE_LTR;
    return FRIBIDI_IS_EXPLICIT(type) || FRIBIDI_IS_ISOLATE(type) ? FRIBIDI_TYPE_BN : type;
}

} // namespace

ReadingOrder::ReadingOrder(std::span<const ShapedText::Character> characters) {
    // Without a right-to-left character the levels stay empty, which the other methods take for
    // plain order. A failure of FriBidi below ends in the same state.
    if (std::ranges::none_of(characters, [](auto type) { return FRIBIDI_IS_RTL(type); }, DirectionOf)) return;
    std::vector<FriBidiCharType> types;
    std::vector<FriBidiBracketType> brackets;
    for (auto& character : characters) {
        types.push_back(DirectionOf(character));
        brackets.push_back(fribidi_get_bracket(character.code));
    }
    _levels.resize(characters.size());
    FriBidiParType base = FRIBIDI_PAR_LTR;
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), int(types.size()), &base, _levels.data()))
        _levels.clear();
}

// Takes characters `first` up to but not including `end`. With "אב 12" the levels are 1 1 1 2 2:
// level 2 turns 0 1 2 3 4 into 0 1 2 4 3, and level 1 turns all of that into 3 4 2 1 0.
std::vector<int> ReadingOrder::FromTheLeft(int first, int end, bool hasEllipsis) const {
    std::vector<int> order(end - first + hasEllipsis);
    std::iota(order.begin(), order.end(), first);
    if (_levels.empty()) return order;
    // Each stretch is turned round once for every change of direction that it lies within.
    for (int level = std::ranges::max(_levels); level > 0; --level) {
        auto within = [&](int character) {
            // The ellipsis has no level of its own. It is turned once, together with the last
            // character kept, if that one lies in a right-to-left stretch. An empty line has no
            // such character, hence the check of `first`.
            return character < end ? _levels[character] >= level : level == 1 && end > first && _levels[end - 1] > 0;
        };
        for (auto from = order.begin(); from != order.end();) {
            from = std::find_if(from, order.end(), within);
            auto to = std::find_if_not(from, order.end(), within);
            std::reverse(from, to);
            from = to;
        }
    }
    return order;
}

// The mark is a strong left-to-right character, so what follows no longer joins the name's
// stretch.
std::string ReadingOrder::SetApart(std::string name) {
    constexpr std::string_view LeftToRightMark = "\u200E";
    auto isFromTheRight = [](char32_t code) { return FRIBIDI_IS_RTL(fribidi_get_bidi_type(code)); };
    if (std::ranges::any_of(ToCodePoints(name), isFromTheRight)) name += LeftToRightMark;
    return name;
}

} // namespace Engine
