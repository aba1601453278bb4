/*
 * Shortens overlong text from the middle outwards by measuring each try on the Text itself, and
 * repeats this from a component whenever the text changes.
 */
#include "kits/extensions/TextObjectExtension.h"
#include "engine/core/Strings.h"

namespace Kesto::Kit::Extension::UGUI {

void TextObjectExtension::MiddleEllipsis(Ref<Text> text) {
    if (!text || text->GetText().empty()) return;
    float width = text->GetTransform()->SizeDelta().x;
    if (text->PreferredWidth() <= width) return;

    // Cut by code points, so that no UTF-8 sequence is split.
    std::u32string whole = ToCodePoints(text->GetText());
    auto front = std::u32string_view(whole).substr(0, whole.size() / 2);
    // Drops the middle character too: abcdefg is tried as abc...efg, then ab...efg, then ab...fg.
    auto back = std::u32string_view(whole).substr(whole.size() / 2 + 1);
    for (bool frontsTurn = true;; frontsTurn = !frontsTurn) {
        text->SetText(ToUtf8(front) + "..." + ToUtf8(back));
        if (text->PreferredWidth() <= width || (front.empty() && back.empty())) return;
        if (frontsTurn && !front.empty()) front.remove_suffix(1);
        if (!frontsTurn && !back.empty()) back.remove_prefix(1);
    }
}

void TestTextObjectExtension::Update() {
    if (!_text || _text->GetText() == _lastText) return;
    TextObjectExtension::MiddleEllipsis(_text);
    // Stores the shortened text, or the next Update would take the result for a new text.
    _lastText = _text->GetText();
}

} // namespace Kesto::Kit::Extension::UGUI
