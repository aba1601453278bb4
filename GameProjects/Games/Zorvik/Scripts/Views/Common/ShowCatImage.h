#pragma once
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatUVAnim.h"
#include "engine/ui/graphics/RawImage.h"

namespace Zorvik {

// A player's dancing cat in the team room.
class ShowCatImage : public Component {
public:
    // Its own object's, unless another is set.
    Ref<RawImage> Image;
    Ref<CatUVAnim> UVAnim;
    Ref<SceneObject> MissingCatObj;
    FIELDS(Image, UVAnim, MissingCatObj)

    // All but the first player's are mirrored. An unknown cat is logged, and the placeholder shown.
    void Show(const std::string& catId, bool isFirst, Ref<CatAnimFrameTimer> timer);
    void SetAlpha(float alpha) { Image->SetAlpha(alpha); }

private:
    Held<Texture> LoadDance(const std::string& catId) const;

    bool _isInit = false;
};

} // namespace Zorvik
