#pragma once
#include "engine/ui/controls/Control.h"

namespace Engine {

ENUM(TrackDirection, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

// The base of sliders and scroll bars: a control along which a finger chooses a share from 0 to 1.
class Track : public Control, public IDragHandler {
public:
    TrackDirection Direction = TrackDirection::LeftToRight;
    // It moves across its parent's rectangle.
    Ref<Transform> Handle;

    // A track that only shows a value leaves drags to the list that it stands in.
    bool Handles(PointerAction action) const override;

    FIELDS_OF(Control, Direction, Handle)

protected:
    // Where the pointer is across the parent of `part`, or without one across the own rectangle; not clamped.
    std::optional<float> ShareAt(const PointerEvent& event, Ref<Transform> part) const;
    // Anchors a part between two shares of its parent.
    void Span(Transform& part, float from, float to) const;

private:
    int Axis() const { return Direction >= TrackDirection::BottomToTop; }
    bool Reversed() const {
        return Direction == TrackDirection::RightToLeft || Direction == TrackDirection::TopToBottom;
    }
};

} // namespace Engine
