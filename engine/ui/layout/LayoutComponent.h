#pragma once
#include "engine/scene/Transform.h"
#include "engine/ui/layout/Layout.h"

namespace Engine {

// The base of components that have a say in layout: it has their object laid out again when that is needed.
class LayoutComponent : public Component {
public:
    void MarkDirty() const { Layout::MarkDirty(*Owner()); }

protected:
    // For setters.
    template <class T> void Change(T& field, const T& value) {
        if (std::exchange(field, value) != value) MarkDirty();
    }

    void OnEnable() override { MarkDirty(); }
    void OnDisable() override { MarkDirty(); }
    void OnRectSizeChanged() override { MarkDirty(); }
    void OnParentChanged() override { MarkDirty(); }
};

} // namespace Engine
