/*
 * Turns the screen's safe area from pixels into anchors, when the component is enabled, when the
 * screen changes and when the padding is set.
 */
#include "engine/ui/layout/SafeArea.h"
#include "engine/render/Screen.h"

namespace Engine {

void SafeArea::SetPadding(SafeAreaEdges edges) {
    _padding = edges;
    Fit();
}

void SafeArea::UpdateRect(Rect safeArea, int screenWidth, int screenHeight) {
    using enum SafeAreaEdges;
    Vec2 perPixel{1.f / screenWidth, 1.f / screenHeight};
    Vec2 min = safeArea.Min() * perPixel, max = safeArea.Max() * perPixel;
    // An unpadded edge takes the parent's border. On a screen 2000 wide, a safe area from 100
    // gives a left anchor of 0.05.
    GetTransform()->SetAnchors({Pads(Left) ? min.x : 0, Pads(Bottom) ? min.y : 0},
                               {Pads(Right) ? max.x : 1, Pads(Top) ? max.y : 1});
    GetTransform()->SetOffsets({}, {});
}

void SafeArea::Fit() { UpdateRect(Screen::SafeArea(), Screen::Width(), Screen::Height()); }

void SafeArea::OnEnable() {
    _screenChanges = Screen::Changed().Subscribe([this] { Fit(); });
    Fit();
}

} // namespace Engine
