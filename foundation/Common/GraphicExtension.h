#pragma once
#include "engine/ui/graphics/Graphic.h"
#include "foundation/FoundationModule.h"

namespace AOT::Common {

// Nothing happens to an absent graphic.
inline void SetAlpha(Ref<Graphic> graphic, float alpha) {
    if (graphic) graphic->SetAlpha(alpha);
}

} // namespace AOT::Common
