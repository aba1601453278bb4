/*
 * Has the graphic on the same object rebuilt, if there is one.
 */
#include "engine/ui/graphics/MeshEffect.h"

namespace Engine {

void MeshEffect::MarkVerticesDirty() {
    if (auto graphic = Get<Graphic>()) graphic->MarkVerticesDirty();
}

} // namespace Engine
