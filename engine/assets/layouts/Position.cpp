/*
 * Collects the attributes that place an object and turns them into anchors, pivot, size and
 * position of its transform. Take stores one attribute at a time, mostly per axis, with 0 for
 * horizontal and 1 for vertical, and a later value replaces an earlier one. ApplyTo comes after
 * all of them, because margins, fills and single distances change each other's meaning and the
 * natural size counts only where no other size is fixed.
 */
#include "engine/assets/layouts/Position.h"
#include "engine/assets/layouts/Values.h"
#include "engine/core/Format.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Transform.h"

namespace Engine::Layouts {

namespace {

float ReadNumber(std::string_view text) { return ReadNumbers(text, {1})[0]; }

Vec2 ReadPair(std::string_view text) {
    auto numbers = ReadNumbers(text, {1, 2});
    return {numbers.front(), numbers.back()};
}

bool IsName(std::string_view text) { return !text.empty() && std::isalpha(uint8_t(text[0])); }

Vec2 ReadPoint(std::string_view text) {
    static const OrderedMap<std::string_view, Vec2> points{
        {"top-left", {0, 1}},    {"top", {0.5, 1}},      {"top-right", {1, 1}},
        {"left", {0, 0.5}},      {"center", {0.5, 0.5}}, {"right", {1, 0.5}},
        {"bottom-left", {0, 0}}, {"bottom", {0.5, 0}},   {"bottom-right", {1, 0}},
    };
    if (!IsName(text)) return ReadPair(text);
    if (auto* point = points.Find(text)) return *point;
    throw Error(Format("'{}' is no point of a rectangle, such as 'center', 'top' or 'bottom-left'", text));
}

} // namespace

// False means that the name is none of these and nothing was stored.
bool Position::Take(std::string_view name, std::string_view value) {
    auto& [x, y] = _axes;
    if (name == "x" || name == "y") {
        (name == "x" ? x : y).offset = ReadNumber(value);
    } else if (name == "position") {
        auto numbers = ReadNumbers(value, {2, 3});
        // With two numbers this adds a zero, so such a position also sets the depth back to 0.
        numbers.resize(3);
        std::tie(x.offset, y.offset, _z) = std::tuple(numbers[0], numbers[1], numbers[2]);
    } else if (name == "width" || name == "height") {
        (name == "width" ? x : y).size = ReadNumber(value);
    } else if (name == "size") {
        for (int axis : {0, 1}) _axes[axis].size = ReadPair(value)[axis];
    } else if (name == "left" || name == "bottom") {
        (name == "left" ? x : y).low = ReadNumber(value);
    } else if (name == "right" || name == "top") {
        (name == "right" ? x : y).high = ReadNumber(value);
    } else if (name == "pivot") {
        for (int axis : {0, 1}) _axes[axis].pivot = ReadPoint(value)[axis];
    } else if (name == "anchor") {
        TakeAnchor(value);
    } else if (name == "fill") {
        TakeFill(value);
    } else if (name == "margins") {
        _margins = ReadMargins(value);
    } else if (name == "scale") {
        auto n = ReadNumbers(value, {1, 2, 3});
        _scale = n.size() == 1 ? Vec3::All(n[0]) : Vec3{n[0], n[1], n.size() == 3 ? n[2] : 1};
    } else if (name == "rotation") {
        auto n = ReadNumbers(value, {1, 3});
        _rotation = n.size() == 1 ? Vec3{0, 0, n[0]} : Vec3{n[0], n[1], n[2]};
    } else {
        return false;
    }
    return true;
}

void Position::TakeAnchor(std::string_view value) {
    auto numbers = IsName(value) ? std::vector{ReadPoint(value).x, ReadPoint(value).y} : ReadNumbers(value, {2, 4});
    for (int axis : {0, 1}) {
        _axes[axis].anchorMin = numbers[axis];
        // With two numbers this reads the same pair again, so both anchors coincide. Of '0.5 0 1
        // 0.5' it takes 1 and 0.5 as the maximum.
        _axes[axis].anchorMax = numbers[numbers.size() - 2 + axis];
    }
}

void Position::TakeFill(std::string_view value) {
    if (value != "parent" && value != "width" && value != "height" && value != "none")
        throw Error(Format("'{}' is not one of parent, width, height, none", value));
    _axes[0].fills = value == "parent" || value == "width";
    _axes[1].fills = value == "parent" || value == "height";
}

// An axis that stretches gets both of its distances.
Position::Axis Position::WithMargins(int index) const {
    auto stretches = [](const Axis& axis) { return axis.fills || axis.anchorMin != axis.anchorMax; };
    Axis axis = _axes[index];
    // Margins stretch both axes unless one stretches already; then they serve just the axes that
    // do. With a fill of 'width' and margins of 24, the vertical axis keeps its own height and
    // bottom.
    bool marginsAlone = _margins && !stretches(_axes[0]) && !stretches(_axes[1]);
    if (!stretches(axis) && !marginsAlone) return axis;
    auto margins = _margins.value_or(Margins{});
    axis.low = axis.low.value_or(index ? margins.bottom : margins.left);
    axis.high = axis.high.value_or(index ? margins.top : margins.right);
    return axis;
}

void Position::ApplyTo(Transform& transform, Vec2 naturalSize) const {
    Vec2 min, max, pivot, delta, position;
    for (int i : {0, 1}) {
        auto axis = WithMargins(i);
        bool spans = axis.anchorMin != axis.anchorMax, stretches = axis.low && axis.high;
        // A single distance moves the anchor to its side, 0 for low and 1 for high, in place of a
        // stated anchor point.
        min[i] = spans ? axis.anchorMin : axis.low ? 0 : axis.high ? 1 : axis.anchorMin;
        max[i] = spans ? axis.anchorMax : axis.high ? 1 : min[i];
        // Follows the anchor by default, so an object anchored top-right touches that corner with
        // its own.
        pivot[i] = axis.pivot.value_or(stretches ? 0.5f : min[i]);
        // For a stretching axis this is the difference from the span of the anchors: left 10 and
        // right 30 give -40, which makes 710 of 750.
        delta[i] = stretches ? -*axis.low - *axis.high : axis.size.value_or(naturalSize[i]);
        position[i] = axis.offset;
        // Moves the pivot so that the edge keeps its distance. With right 24, size 76 and a
        // centred pivot the position is -(24 + 38) = -62 from the right side.
        if (axis.low)
            position[i] += *axis.low + delta[i] * pivot[i];
        else if (axis.high)
            position[i] -= *axis.high + delta[i] * (1 - pivot[i]);
    }
    // Sets the depth; the zeros for x and y are replaced by the anchored position, which therefore
    // has to come later.
    transform.SetLocalPosition({0, 0, _z});
    transform.SetAnchors(min, max);
    transform.SetPivot(pivot);
    transform.SetSizeDelta(delta);
    transform.SetAnchoredPosition(position);
    transform.SetLocalScale(_scale);
    transform.SetLocalEulerAngles(_rotation);
}

} // namespace Engine::Layouts
