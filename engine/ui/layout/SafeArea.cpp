#include "engine/ui/layout/SafeArea.h"
#include "engine/render/Screen.h"

namespace Engine {

void SafeArea::SetPadding(SafeAreaEdges edges) {
    _padding = edges;
    Fit();
}

void SafeArea::UpdateRect(Rect safeArea, int screenWidth, int screenHeight) {
    using enum SafeAreaEdges;
    auto pads = [this](SafeAreaEdges edge) { return (int(_padding) & int(edge)) != 0; };
    Vec2 perPixel{1.f / screenWidth, 1.f / screenHeight};
    Vec2 min = safeArea.Min() * perPixel, max = safeArea.Max() * perPixel;
    GetTransform()->SetAnchors({pads(Left) ? min.x : 0, pads(Bottom) ? min.y : 0},
                               {pads(Right) ? max.x : 1, pads(Top) ? max.y : 1});
    GetTransform()->SetOffsets({}, {});
}

void SafeArea::Fit() { UpdateRect(Screen::SafeArea(), Screen::Width(), Screen::Height()); }

void SafeArea::OnEnable() {
    _screenChanges = Screen::Changed().Subscribe([this] { Fit(); });
    Fit();
}

} // namespace Engine
