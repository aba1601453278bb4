/*
 * Scales from the width first seen, kept in _designWidth, so repeated updates don't compound: 100
 * units on a 1500-pixel screen stay at 200.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/ForceWidthMatch.h"
#include "engine/render/Screen.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/CanvasScaler.h"

namespace Tovrin {

void ForceWidthMatch::AdaptWidthBasedOnScreen() {
    if (!Owner()->GetInParents<CanvasScaler>()) return;
    Vec2 size = GetTransform()->Size();
    if (!_designWidth) _designWidth = size.x;
    GetTransform()->SetSize({*_designWidth * Screen::Width() / referenceResolution.x, size.y});
}

} // namespace Tovrin
