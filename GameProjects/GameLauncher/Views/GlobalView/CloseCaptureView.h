#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Slot.h"
#include "engine/ui/graphics/RawImage.h"

namespace GameLauncher {

// Covers the screen with a picture of itself, behind which things can be taken down unseen.
class CloseCaptureView : public Component {
public:
    // Takes the picture at the end of this frame, then calls back, also after a failure.
    void CaptureScreen(std::function<void()> onCompleteCallback = {});

    FIELDS(_image)

private:
    Task<> CaptureAtEndOfFrame();
    void OnCaptureScreenDone(Held<Texture> picture);

    Ref<RawImage> _image;
    Slot<> _onCompleteCallback;
};

} // namespace GameLauncher
