#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Sets the letters of the text on its object further apart, or closer, and keeps it from wrapping. The text's alignment
// and preferred width follow. There are no margins to trim: the sprites of a bitmap font are cut to their letters.
class BitmapFontSpacing : public Component {
public:
    // In layout units.
    float Spacing() const { return m_spacing; }
    void SetSpacing(float spacing);

    FIELDS(m_spacing)

private:
    void OnEnable() override { SetSpacing(m_spacing); }
    void OnDisable() override;

    float m_spacing = 0;
};

} // namespace Zorvik
