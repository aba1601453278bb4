/*
 * Carries out what the detail screen needs from its scene: hiding the page, cutting a picture of
 * the card out of the screen, and the send animation. The mediator decides when each is due.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailView.h"
#include "engine/media/Pictures.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"

namespace Quillmarsh {

void PostcardDetailView::SetPageVisible(bool isVisible) {
    auto page = Page->Get<CanvasGroup>();
    // Transparency rather than switching off, because a disabled card would cancel its loads and
    // drop its song.
    page->SetAlpha(isVisible ? 1 : 0);
    page->SetBlocksRaycasts(isVisible);
}

std::string PostcardDetailView::CaptureScreenshot() const {
    auto camera = Camera::Main();
    // The first design's corner marks give the frame, whichever design is showing.
    auto card = SeriesAndReceivePostcard->FirstStyle();
    Vec2 low = camera->WorldToScreen(card->BottomLeft->Position()),
         high = camera->WorldToScreen(card->TopRight->Position());
    auto screen = camera->Capture(Screen::Width(), Screen::Height());
    auto whole = [](float pixels) { return int(std::lround(pixels)); };
    // Screen points count up from the bottom, the crop down from the top. On a screen 1080 high,
    // corners at 300 and 772 give a top of 308 and a height of 472.
    return EncodePng(
        screen.Cropped(whole(low.x), screen.Height() - whole(high.y), whole(high.x - low.x), whole(high.y - low.y)));
}

Task<> PostcardDetailView::PlaySendAnimate(CancellationToken token) {
    // Takes 2.5 seconds in all: 0.3 to shrink, 2 for the burst and 0.2 for the fade.
    return Sequence::Create(this)
        .Append(Tweens::Scale(SendPostcard, 0, 0.3))
        .AppendCallback([this] { SendEffect->Owner()->SetActive(true); })
        .AppendInterval(2)
        .Append(Tweens::Fade(Mask, 0, 0.2).SetEase(Ease::Linear))
        .Wait(token, OnCancel::StopAndCancel);
}

} // namespace Quillmarsh
