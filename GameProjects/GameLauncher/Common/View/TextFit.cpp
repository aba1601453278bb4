/*
 * Gathers the texts below an object and lets the subclass size the rectangle to them. Start only
 * reports that there are none; the sizing is done by Refresh, called directly or after the wait
 * that begins on enabling.
 */
#include "GameLauncher/Common/View/TextFit.h"
#include "engine/tasks/Wait.h"
#include "foundation/Common/TransformExtension.h"
#include "foundation/Log.h"

namespace GameLauncher {

void BaseTextFit::Refresh() {
    if (!IsDestroyed() && FindTexts()) Fit(_texts);
}

void BaseTextFit::Start() {
    if (!FindTexts()) Log::Error(TypeName(typeid(*this)), "No text component was found below", Owner()->Name());
}

Task<> BaseTextFit::RefreshAfterLayout() {
    co_await Wait::FixedStep(Token());
    Refresh();
}

bool BaseTextFit::FindTexts() {
    // Texts that are gone are dropped; a new search follows only once none is left.
    std::erase(_texts, nullptr);
    if (_texts.empty()) _texts = Owner()->GetAllInChildren<Text>();
    return !_texts.empty();
}

void TextFitWidth::Fit(const std::vector<Ref<Text>>& texts) {
    float width = _textWidthOffset;
    for (auto& text : texts) {
        SetWidth(text->GetTransform(), text->PreferredWidth());
        // The text's own rectangle gets the unscaled width, but at scale 0.5 a width of 100 adds
        // only 50 here.
        width += text->PreferredWidth() * text->GetTransform()->LocalScale().x;
    }
    SetWidth(GetTransform(), Limited(width, _maxWidth));
}

void TextObjectFitSize::Fit(const std::vector<Ref<Text>>& texts) {
    Vec2 size = _textSizeOffset;
    for (auto& text : texts) size.x += text->PreferredWidth();
    SetWidth(GetTransform(), Limited(size.x, _maxSize.x));
    // Only now: texts that stretch with the rectangle wrap at its new width.
    for (auto& text : texts) size.y += text->PreferredHeight();
    SetHeight(GetTransform(), Limited(size.y, _maxSize.y));
}

} // namespace GameLauncher
