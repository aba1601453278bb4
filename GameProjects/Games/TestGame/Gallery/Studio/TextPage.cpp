/*
 * Waking the page connects its two buttons and starts two endless animations, which then run
 * without further calls. One button takes a picture of the canvas with the whole list in it. The
 * picture arrives later in a callback, which puts it on the curtain; a tap on the curtain hides it
 * again.
 */
#include "TestGame/Gallery/Studio/TextPage.h"
#include "engine/motion/Tweens.h"
#include "kits/viewhelpers/LongScreenshotWithList.h"

namespace TestGame {

void TextPage::Awake() {
    Keep(TakePicture->Clicked.Subscribe([this] { ShowTallPicture(); }));
    Keep(Curtain->Clicked.Subscribe([this] { Curtain->Owner()->SetActive(false); }));

    auto reveal = [this](int count) { Revealed->SetMaxVisibleCharacters(count); };
    auto count = [this](int score) { Score->SetText(std::to_string(score)); };
    // Join runs the count beside the reveal. With the pause after them, one round takes 2.4 + 2.4
    // = 4.8 seconds.
    Sequence::Create(this)
        .Append(Tweens::Value(this, 0, Revealed->CharacterCount(), 2.4, reveal).SetEase(Ease::Linear))
        .Join(Tweens::Value(this, 0, 1234567890, 2.4, count))
        .AppendInterval(2.4)
        .SetLoops(Tween::Forever);
    // A full turn at an even pace ends where it began, so the loop has no jump.
    Tweens::Value(this, 0.f, 2 * Pi, 1.2, [this](float phase) { Wave(phase); })
        .SetEase(Ease::Linear)
        .SetLoops(Tween::Forever);
}

void TextPage::Wave(float phase) {
    if (!ActiveAndEnabled()) return;
    for (auto& quad : Waving->EditQuads())
        for (auto& corner : quad.corners) corner.y += 8 * std::sin(phase - quad.character * 0.6f);
}

void TextPage::ShowTallPicture() {
    auto canvas = Canvas::RootOf(*Owner());
    // Content shorter than its viewport adds nothing. With content 3000, viewport 1200 and canvas
    // 1600, the picture is 1600 + 1800 = 3400 high.
    float hidden = std::max(List->Content()->Size().y - List->Viewport()->Size().y, 0.f);
    int height = canvas->GetTransform()->Size().y + hidden;
    Orbel::Kit::OstrelSupport::LongScreenshotWithList::Capture(canvas, canvas->GetCamera(), List, height,
                                                               [this](Held<Texture> picture) {
                                                                   if (!picture) return;
                                                                   picture->SetSampling({.mipmaps = true});
                                                                   Picture->SetTexture(picture);
                                                                   // The native size is that of the texture, so the
                                                                   // texture must be set first.
                                                                   Picture->SetNativeSize();
                                                                   Curtain->Owner()->SetActive(true);
                                                               });
}

} // namespace TestGame
