#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseView.h"
#include "kits/svga/SvgaAtlasPlayer.h"

namespace GameLauncher {

class UserVipOrBrisantView : public BaseView {
public:
    Ref<AOT::SvgaAtlasPlayer::SvgaAtlasPlayer> SvgaPlayer;
    Ref<Engine::Image> Image;

    FIELDS(SvgaPlayer, Image)
};

} // namespace GameLauncher
