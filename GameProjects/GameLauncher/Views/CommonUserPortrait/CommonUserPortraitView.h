#pragma once
#include "GameLauncher/LauncherModule.h"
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
    // The player shows both formats, so a layout may name one component for the two.
    Ref<Orbel::Kit::GifExtension::GifRawImagePlayer> WebpPlayer, GifPlayer;
    // A layout may leave out the key and the frame.
    Ref<Button> PortraitBtn;
    Ref<Image> Frame;

    FIELDS(Portrait, DefaultPortrait, WebpPlayer, GifPlayer, PortraitBtn, Frame)
};

} // namespace GameLauncher
