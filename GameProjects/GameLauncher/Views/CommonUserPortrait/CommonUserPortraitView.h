#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseView.h"
#include "kits/gif/GifRawImagePlayer.h"

namespace GameLauncher {

class CommonUserPortraitView : public BaseView {
public:
    // It fills its parent.
    Ref<RawImage> Portrait;
    Held<Texture> DefaultPortrait;
    // Plays GIF and WebP alike.
    Ref<Orbel::Kit::GifExtension::GifRawImagePlayer> GifPlayer;
    // These may be absent.
    Ref<Button> PortraitBtn;
    Ref<Image> Frame;

    FIELDS(Portrait, DefaultPortrait, GifPlayer, PortraitBtn, Frame)
};

} // namespace GameLauncher
