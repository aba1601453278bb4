#include "foundation/UI/ShrinkBackground.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/Canvas.h"
#include "foundation/Log.h"

namespace AOT {

void ShrinkBackground::OnEnable() {
    auto canvas = Owner()->GetInParents<Canvas>();
    if (!canvas) return Log::Error(this, "find Canvas in parent failed!");
    // An inner canvas that fills its parent has a size, but no size delta.
    Vec2 area = canvas->GetTransform()->Size(), size = GetTransform()->SizeDelta();
    if (size.x <= 0 || size.y <= 0) return;
    GetTransform()->SetSizeDelta(size * std::max(area.x / size.x, area.y / size.y));
}

} // namespace AOT
