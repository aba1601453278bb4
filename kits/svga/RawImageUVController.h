#pragma once
#include "engine/media/SvgaMovie.h"
#include "engine/ui/graphics/RawImage.h"
#include "kits/KitsModule.h"

namespace AOT::SvgaAtlasPlayer {

// Draws one sprite of a movie with the raw image of its element.
class RawImageUVController : public Component {
public:
    Ref<Engine::RawImage> RawImage();
    // Shows nothing until the next DrawFrame.
    void SetSprite(Held<Texture> texture, std::vector<Svga::FrameEntity> frames);
    // Hidden on a frame that the sprite lacks or that has no layout, and without a texture.
    void DrawFrame(int index);

private:
    void Place(const Svga::FrameTransform& transform);

    Ref<Engine::RawImage> _rawImage;
    std::vector<Svga::FrameEntity> _frameEntities;
};

} // namespace AOT::SvgaAtlasPlayer
