/*
 * Writes the key's text in the new language, then may fit the Text to it inside the parent's
 * LineGroup.
 */
#include "foundation/Lang/LanguageText.h"
#include "engine/ui/layout/LineGroup.h"
#include "foundation/Common/TransformExtension.h"
#include "foundation/Lang/Languages.h"

namespace AOT::Lang {

void LanguageText::OnLanguageChanged(const std::string& language) {
    auto text = GetText();
    if (!text) return;
    text->SetText(Languages::Get(LangKey(), language));

    auto parent = Owner()->Parent();
    auto group = _layoutPreferred && parent ? parent->Get<LineGroup>() : nullptr;
    // Follows SetText, so that the preferred sizes are measured on the new text. Axis 0 is the
    // width, 1 the height.
    if (group && group->Expands(0)) SetWidth(text->GetTransform(), text->PreferredWidth());
    if (group && group->Expands(1)) SetHeight(text->GetTransform(), text->PreferredHeight());
}

} // namespace AOT::Lang
