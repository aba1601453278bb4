#pragma once
#include "engine/core/Fields.h"
#include <optional>
#include <string>
#include <vector>

// SVGA 2.x movies, as far as they move parts of pictures about: embedded images, shapes, clip paths and sounds are
// passed over. Positions count from the top left, with y pointing down.
namespace Engine::Svga {

struct MovieParams {
    float viewBoxWidth = 0, viewBoxHeight = 0;
    int fps = 0, frames = 0;
    FIELDS(viewBoxWidth, viewBoxHeight, fps, frames)
};

// The pixels of the sprite's picture that a frame shows.
struct FrameLayout {
    float x = 0, y = 0, width = 0, height = 0;
    FIELDS(x, y, width, height)
};

// Takes (x, y) to (a x + c y + tx, b x + d y + ty).
struct FrameTransform {
    float a = 0, b = 0, c = 0, d = 0, tx = 0, ty = 0;
    FIELDS(a, b, c, d, tx, ty)
};

struct FrameEntity {
    float alpha = 0;
    std::optional<FrameLayout> layout;
    std::optional<FrameTransform> transform;
    FIELDS(alpha, layout, transform)
};

struct SpriteEntity {
    std::string imageKey;
    std::vector<FrameEntity> frames;
    FIELDS(imageKey, frames)
};

struct MovieEntity {
    std::optional<MovieParams> params;
    // Back to front.
    std::vector<SpriteEntity> sprites;
    FIELDS(params, sprites)
};

// A file is the message, deflated. Raises an Error for a damaged one, and for one that is unreasonably large.
MovieEntity ReadMessage(std::string_view message);
std::string WriteMessage(const MovieEntity& movie);

} // namespace Engine::Svga
