/*
 * Puts a picture of the screen over the screen: the old picture is hidden first so that it is not
 * captured again, and a capture that fails arrives as an empty picture, which hides the cover.
 */
#include "GameLauncher/Views/GlobalView/CloseCaptureView.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Wait.h"

namespace GameLauncher {

void CloseCaptureView::CaptureScreen(std::function<void()> onCompleteCallback) {
    _onCompleteCallback = std::move(onCompleteCallback);
    bool started = Guard([&] {
        _image->SetTexture(nullptr);
        _image->Owner()->SetActive(false);
        Forget(CaptureAtEndOfFrame());
    });
    if (!started) _onCompleteCallback.CallOnce();
}

Task<> CloseCaptureView::CaptureAtEndOfFrame() {
    co_await Wait::EndOfFrame(Token());
    Held<Texture> picture;
    Guard([&] { picture = Texture::Create(Screen::Capture(), {.mipmaps = false}); });
    OnCaptureScreenDone(picture);
}

void CloseCaptureView::OnCaptureScreenDone(Held<Texture> picture) {
    if (picture) {
        _image->SetTexture(picture);
        _image->Owner()->SetActive(true);
    } else {
        Owner()->SetActive(false);
    }
    // Comes last, so that what the caller takes down is already covered.
    _onCompleteCallback.CallOnce();
}

} // namespace GameLauncher
