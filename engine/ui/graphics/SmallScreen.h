#pragma once
#include "engine/render/Screen.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include <gmock/gmock.h>

namespace Engine {

inline void PrintTo(Pixel pixel, std::ostream* out) {
    *out << "(" << +pixel.r << ", " << +pixel.g << ", " << +pixel.b << ", " << +pixel.a << ")";
}

} // namespace Engine

namespace Engine::Testing {

inline constexpr Color Black{0, 0, 0}, White{}, Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

MATCHER_P(Shows, color, "") {
    auto near = [](int byte, float share) { return std::abs(byte - share * 255) <= 4; };
    return near(arg.r, color.r) && near(arg.g, color.g) && near(arg.b, color.b) && near(arg.a, color.a);
}

// A black screen of 100 x 100 with a camera and a canvas, on which a layout unit is a pixel.
class SmallScreen : public testing::Test {
protected:
    SmallScreen() {
        Screen::SetSize(100, 100);
        camera = SceneObject::Create("Camera")->Add<Camera>();
        root = SceneObject::Create("Canvas");
        canvas = root->Add<Canvas>();
        canvas->SetCamera(camera);
    }

    // The area is measured from the parent's lower left corner.
    template <class T = Image> Ref<T> Add(Rect area, Ref<SceneObject> parent = {}) {
        auto object = SceneObject::Create(TypeName(typeid(T)), parent ? parent : root);
        object->GetTransform()->SetAnchors({}, {});
        object->GetTransform()->SetOffsets(area.Min(), area.Max());
        return object->Add<T>();
    }

    Ref<Image> AddBox(Rect area, Color color, Ref<SceneObject> parent = {}) {
        auto image = Add(area, parent);
        image->SetColor(color);
        return image;
    }

    // From a fresh picture, counted from the lower left.
    static Pixel At(int x, int y) { return Screen::Capture().At(x, Screen::Height() - 1 - y); }

    Ref<Camera> camera;
    Ref<SceneObject> root;
    Ref<Canvas> canvas;
};

} // namespace Engine::Testing
