#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// One picture in the preview of ReplaceAllTexture, with its size and name.
class ReplaceAllTextureItem : public Component {
public:
    Ref<RawImage> image;
    Ref<Text> desc;
    FIELDS(image, desc)

    // Gives the picture's size; zero, after logging why, for a file that is missing or no picture. The label is red
    // for a replacement that is not smaller both ways than `originSize`, which is zero for an original.
    Vec2 ShowImageInfo(const std::string& path, Vec2 originSize);
    void DestroyTexture() { image->SetTexture(nullptr); }

private:
    void Awake() override { _box = image->GetTransform()->Size(); }

    // What the layout gives the image; pictures are fitted into it.
    Vec2 _box;
};

} // namespace GameLauncher
