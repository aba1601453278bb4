/*
 * Shows a cat's dance texture on a RawImage, mirrored for the second cat, and animates it by a
 * shared frame timer. LoadDance gives the texture or an empty handle, and Show switches between
 * the image and MissingCatObj by that.
 */
#include "Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "engine/assets/Assets.h"
#include "foundation/Log.h"

namespace Zorvik {

void ShowCatImage::Show(const std::string& catId, bool isFirst, Ref<CatAnimFrameTimer> timer) {
    // Registers once only: the first call needs a timer, and later calls ignore theirs.
    if (!std::exchange(_isInit, true)) {
        UVAnim->SetData(timer, timer->WidthBit, timer->HeightBit);
        timer->RegisterAnim(UVAnim);
    }
    if (!Image) Image = Get<RawImage>();
    if (!Image) return Log::Error("ShowCatImage", Owner()->Name() + " not find Image!");
    Vec3 scale = Image->GetTransform()->LocalScale();
    // Taking the absolute value first makes the result independent of earlier calls: -1.5 becomes
    // 1.5 for the first cat and stays -1.5 for the other.
    scale.x = std::abs(scale.x) * (isFirst ? 1 : -1);
    Image->GetTransform()->SetLocalScale(scale);

    auto dance = LoadDance(catId);
    Image->SetTexture(dance);
    Image->SetEnabled(bool(dance));
    MissingCatObj->SetActive(!dance);
}

Held<Texture> ShowCatImage::LoadDance(const std::string& catId) const {
    // Each failure is logged under the object's name and ends in the same empty handle.
    auto missing = [this](const std::string& what) {
        Log::Error("ShowCatImage", Owner()->Name() + " " + what);
        return Held<Texture>();
    };
    auto tables = Game::Model<Tables>();
    if (!tables) return missing("TbCatSkinConfig is not find!");
    auto* cat = tables->TbCatSkinConfig.GetOrDefault(catId);
    if (!cat) return missing("not find catId: " + catId);
    if (!Assets::Contains(cat->Dance, typeid(Texture))) return missing("not find catImage: " + cat->CatImage);
    return Assets::Load<Texture>(cat->Dance).Get<Texture>();
}

} // namespace Zorvik
