/*
 * Converts pointer positions to shares of a track, and shares to anchors, along either axis and in
 * either direction.
 */
#include "engine/ui/controls/Track.h"

namespace Engine {

bool Track::Handles(PointerAction action) const {
    bool ofDrag = action >= PointerAction::Touched && action <= PointerAction::EndDrag;
    return !ofDrag || Interactable();
}

std::optional<float> Track::ShareAt(const PointerEvent& event, Ref<Transform> part) const {
    auto area = part ? part->Parent() : GetTransform();
    auto point = event.PositionIn(*area);
    Rect rect = area->LocalRect();
    if (!point || rect.Size()[Axis()] <= 0) return std::nullopt;
    float share = (*point - rect.Min())[Axis()] / rect.Size()[Axis()];
    return Reversed() ? 1 - share : share;
}

void Track::Span(Transform& part, float from, float to) const {
    Vec2 min = part.AnchorMin(), max = part.AnchorMax();
    // Reversing also swaps the two ends, so that the minimum stays the smaller one: 0.2 to 0.5
    // becomes 0.5 to 0.8.
    min[Axis()] = Reversed() ? 1 - to : from;
    max[Axis()] = Reversed() ? 1 - from : to;
    part.SetAnchors(min, max);
}

} // namespace Engine
