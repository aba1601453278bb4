#pragma once
#include "GameLauncher/Views/ShortcutView/BubbleAnimations.h"
#include "engine/ui/graphics/RawImage.h"
#include "framework/view/BaseView.h"
#include "kits/svga/SvgaAtlasPlayer.h"

namespace GameLauncher {

class EmojiView : public BaseView {
public:
    // The animation and the result that follows it, each on an object of its own.
    Ref<AOT::SvgaAtlasPlayer::SvgaAtlasPlayer> SvgaAtlasPlayer;
    Ref<Engine::RawImage> RawImage;
    FIELDS(SvgaAtlasPlayer, RawImage)
};

class EmojiBubbleView : public BaseView {
public:
    Ref<ShortcutBaseAnimate> Anim;
    Ref<GameLauncher::EmojiView> EmojiView;
    FIELDS(Anim, EmojiView)
};

} // namespace GameLauncher
