#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseView.h"
#include "kits/gif/GifRawImagePlayer.h"

namespace GameLauncher {

class CommonUserPortraitView : public BaseView {
public:
    // It fills its parent. The texture that the layout gives it is the default portrait.
    Ref<RawImage> Portrait;
    // Plays GIF and WebP alike.
    Ref<Orbel::Kit::GifExtension::GifRawImagePlayer> GifPlayer;
    // These may be absent.
    Ref<Button> PortraitBtn;
    Ref<Image> Frame;

    FIELDS(Portrait, GifPlayer, PortraitBtn, Frame)
};

} // namespace GameLauncher
