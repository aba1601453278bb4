/*
 * Applies a letter spacing to the text beside it while enabled, and puts it back to 0 when
 * disabled.
 */
#include "Zorvik/Scripts/Views/Common/BitmapFontSpacing.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

void BitmapFontSpacing::SetSpacing(float spacing) {
    m_spacing = spacing;
    auto text = Get<Engine::Text>();
    // The value is stored already, so a call made while disabled takes effect in OnEnable.
    if (!text || !Enabled()) return;
    text->SetWraps(false);
    text->SetCharacterSpacing(spacing);
}

void BitmapFontSpacing::OnDisable() {
    if (auto text = Get<Engine::Text>()) text->SetCharacterSpacing(0);
}

} // namespace Zorvik
