#pragma once
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "engine/ui/graphics/RawImage.h"

namespace Quillmarsh {

// Puts pictures from the web into images, through the launcher's pool. A cached one arrives inside the call. Nothing
// happens without an image, nor after the token is cancelled or the image was asked for another picture, as the
// cells of a list are. A download that fails is logged, and counts as no picture.
class ImageLoaderHelper : public GameService<ImageLoaderHelper> {
public:
    // Meanwhile the image's object is off, and `loading`, if there is one, on. `done` hears whether it was a picture.
    static void LoadPicture(Ref<RawImage> image, Ref<SceneObject> loading, const std::string& url,
                            CancellationToken token, std::function<void(bool)> done = {});
    static void LoadScrollListPicture(Ref<RawImage> image, const std::string& url, CancellationToken token) {
        LoadPicture(image, nullptr, url, token);
    }
    // Meanwhile the image shows, without a texture. It serves in lists too.
    static void LoadPortrait(Ref<RawImage> image, const std::string& url, CancellationToken token);
};

} // namespace Quillmarsh
