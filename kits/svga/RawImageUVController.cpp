/*
 * Shows one sprite's part of a picture, frame by frame. SetSprite stores the frames and pins the
 * element to the top left of its parent. DrawFrame then picks a frame, cuts its area out of the
 * texture with the UV rectangle and has Place set position, turn and scale.
 */
#include "kits/svga/RawImageUVController.h"
#include <cmath>

namespace AOT::SvgaAtlasPlayer {

Ref<Engine::RawImage> RawImageUVController::RawImage() {
    if (!_rawImage) _rawImage = GetOrAdd<Engine::RawImage>();
    return _rawImage;
}

void RawImageUVController::SetSprite(Held<Texture> texture, std::vector<Svga::FrameEntity> frames) {
    _frameEntities = std::move(frames);
    RawImage()->SetTexture(std::move(texture));
    _rawImage->SetEnabled(false);
    auto rectangle = GetTransform();
    rectangle->SetAnchors({0, 1}, {0, 1});
    rectangle->SetPivot({0, 1});
}

void RawImageUVController::DrawFrame(int index) {
    const Held<Texture>& texture = RawImage()->GetTexture();
    // A negative index becomes a huge size_t and fails the same test as one past the end.
    bool shown = texture && size_t(index) < _frameEntities.size() && _frameEntities[index].layout;
    _rawImage->SetEnabled(shown);
    if (!shown) return;

    auto& [alpha, layout, transform] = _frameEntities[index];
    auto [x, y, width, height] = *layout;
    auto [fullWidth, fullHeight] = texture->Size();
    _rawImage->SetColor(Color().WithAlpha(alpha));
    // The layout counts y from the top, UVs count from the bottom: y 1 and height 4 in a texture 8
    // high give (8 - 1 - 4) / 8 = 3/8.
    _rawImage->SetUvRect(
        {x / fullWidth, (fullHeight - y - height) / fullHeight, width / fullWidth, height / fullHeight});
    GetTransform()->SetSizeDelta({width, height});
    Place(transform.value_or(Svga::FrameTransform{.a = 1, .d = 1}));
}

// The file's y points down and ours up, which makes the images of the axes (a, -b) and (-c, d).
void RawImageUVController::Place(const Svga::FrameTransform& transform) {
    auto [a, b, c, d, tx, ty] = transform;
    // The determinant over the x scale carries the sign of a mirroring: a = 0, b = 3, c = 2, d = 0
    // give the scales 3 and -6 / 3 = -2, with a turn of -90 degrees.
    float scaleX = std::hypot(a, b), scaleY = scaleX > 0 ? (a * d - b * c) / scaleX : 0;
    auto rectangle = GetTransform();
    rectangle->SetAnchoredPosition({tx, -ty});
    rectangle->SetLocalEulerAngles({0, 0, Degrees(std::atan2(-b, a))});
    rectangle->SetLocalScale({scaleX, scaleY, 1});
}

} // namespace AOT::SvgaAtlasPlayer
