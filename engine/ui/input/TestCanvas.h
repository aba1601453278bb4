#pragma once
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/Image.h"

namespace Engine::Testing {

// A canvas over the whole screen on which a layout unit is a pixel, for tests that press and measure.
class TestCanvas {
public:
    TestCanvas() { _root->Add<Canvas>(); }

    // Measured from the lower left corner of the parent, or of the screen.
    Ref<SceneObject> Place(std::string name, Rect rect, Ref<SceneObject> parent = {}) const {
        auto object = SceneObject::Create(std::move(name), parent ? parent : _root);
        object->GetTransform()->SetAnchors({}, {});
        object->GetTransform()->SetOffsets(rect.Min(), rect.Max());
        return object;
    }

    // Places an object with a plain image, which takes touches.
    Ref<SceneObject> Box(std::string name, Rect rect, Ref<SceneObject> parent = {}) const {
        auto object = Place(std::move(name), rect, parent);
        object->Add<Image>();
        return object;
    }

private:
    Ref<SceneObject> _root = SceneObject::Create("Canvas");
};

} // namespace Engine::Testing
