#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseView.h"
#include "kits/svga/SvgaAtlasPlayer.h"

namespace GameLauncher {

class UserVipOrBrisantView : public BaseView {
public:
    Ref<AOT::SvgaAtlasPlayer::SvgaAtlasPlayer> SvgaPlayer;
    Ref<Engine::Image> Image;
    // Its size while it shows a movie; the one that it has at first, unless set.
    std::optional<Vec2> OriginSize;

    FIELDS(SvgaPlayer, Image, OriginSize)
};

} // namespace GameLauncher
