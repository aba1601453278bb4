/*
 * Puts the loaded sprite or texture on its target and, if resizing is on, fits the rectangle to
 * it. Show sets the picture first and then calls ResizeTarget, which the setters of the base class
 * also call while the component runs.
 */
#include "foundation/Lang/LanguageImage.h"
#include "engine/core/Numbers.h"

namespace AOT::Lang {
namespace {

// The size delta adds to the distance between the anchors. Moving both to the same point makes it
// the size itself, even for a rectangle that was stretched.
void SetFixedSize(Transform& rectangle, Vec2 size) {
    rectangle.SetAnchors(rectangle.AnchorMin(), rectangle.AnchorMin());
    rectangle.SetSizeDelta(size);
}

} // namespace

void LanguagePicture::SetResize(bool resize) {
    if (std::exchange(_resize, resize) != resize && ActiveAndEnabled()) ResizeTarget();
}

void LanguagePicture::SetResizeRate(float rate) {
    if (!Approximately(std::exchange(_resizeRate, rate), rate) && ActiveAndEnabled()) ResizeTarget();
}

void LanguageImage::Show(const Held<Asset>& asset) {
    GetImage()->SetSprite(asset.As<Sprite>());
    // Comes before the resizing, so the rate has the last word when both are on.
    if (_isSetNativeSize) GetImage()->SetNativeSize();
    ResizeTarget();
}

void LanguageImage::ResizeTarget() {
    auto image = GetImage();
    if (!Resize() || !image || !image->ShownSprite()) return;
    SetFixedSize(*image->GetTransform(), image->ShownSprite()->Size() * ResizeRate());
}

void LanguageRawImage::Show(const Held<Asset>& asset) {
    GetRawImage()->SetTexture(asset.As<Texture>());
    ResizeTarget();
}

void LanguageRawImage::ResizeTarget() {
    auto image = GetRawImage();
    if (!Resize() || !image || !image->GetTexture()) return;
    // Only the part of the texture that the UV rectangle shows counts: 256 wide, half of it shown,
    // at a rate of 1.5 gives 192.
    Vec2 size = image->GetTexture()->Size() * image->UvRect().Size() * ResizeRate();
    SetFixedSize(*image->GetTransform(), {float(RoundToEven(size.x)), float(RoundToEven(size.y))});
}

} // namespace AOT::Lang
