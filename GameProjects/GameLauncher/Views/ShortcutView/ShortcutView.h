#pragma once
#include "GameLauncher/Views/ShortcutView/BubbleAnimations.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

// The bubble of a quick-chat phrase. Its text stretches with it or with its background.
class ShortcutView : public BaseView {
public:
    Ref<Image> ShortcutBG;
    Ref<Text> ShortcutText;

    // Shows the phrase in a bubble that fits it. A long one wraps, and is cut after three lines.
    void RefreshSizeByText(const std::string& tip);
    Task<> ShowAnim(CancellationToken token) { return _anim->Show(token); }
    Task<> HideAnim(CancellationToken token) { return _anim->Hide(token); }
    // Undoes HideAnim at once. A bubble that never moves needs no animation for this.
    void Settle();

    FIELDS(ShortcutBG, ShortcutText, _anim)

private:
    void SetBubbleSize(Vec2 size);

    Ref<ShortcutBaseAnimate> _anim;
};

} // namespace GameLauncher
