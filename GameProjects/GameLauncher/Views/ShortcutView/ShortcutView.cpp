/*
 * Fits the bubble to its phrase: the width is settled first, up to a maximum, and the height then
 * follows from the wrapped text, up to three lines.
 */
#include "GameLauncher/Views/ShortcutView/ShortcutView.h"

namespace GameLauncher {
namespace {

constexpr Vec2 Padding{59, 33.5};
constexpr float MaxWidth = 277;

} // namespace

void ShortcutView::RefreshSizeByText(const std::string& tip) {
    ShortcutText->SetText(tip);
    float width = std::min(ShortcutText->PreferredWidth() + Padding.x, MaxWidth);
    // The text tells its height for the width that it has.
    SetBubbleSize({width, GetTransform()->Size().y});
    float threeLines = ShortcutText->PreferredSize("1\n2\n3").y;
    // A phrase that wraps into five lines gets the height of three plus 33.5.
    SetBubbleSize({width, std::min(ShortcutText->PreferredHeight(), threeLines) + Padding.y});
}

void ShortcutView::Settle() {
    // An animation is optional here, while ShowAnim and HideAnim need one.
    if (_anim) _anim->Settle();
}

void ShortcutView::SetBubbleSize(Vec2 size) {
    GetTransform()->SetSize(size);
    ShortcutBG->GetTransform()->SetSize(size);
}

} // namespace GameLauncher
