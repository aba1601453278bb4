/*
 * Loads sprites and templates by name for the banners and keeps each effect it makes under its
 * parent for reuse; a failed load comes back as null, and the caller then changes nothing.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BannerEffects.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "foundation/Log.h"

namespace Zorvik::BannerEffects {

namespace {

template <class T> Held<T> GetAsset(const std::string& resName) {
    if (Assets::Contains(resName, typeid(T))) return Assets::Load<T>(resName).template Get<T>();
    Log::Error("加载资源不存在，resName:", resName);
    return nullptr;
}

} // namespace

Ref<SceneObject> Place(Ref<SceneObject> parent, const std::string& resName) {
    if (auto placed = parent->Find(resName)) return placed;
    auto original = GetAsset<Template>(resName);
    if (!original) return nullptr;
    auto effect = original->Instantiate(parent);
    // The lookup at the top finds the effect by this name, so a second call reuses it instead of
    // making another.
    effect->SetName(resName);
    effect->SetActive(false);
    return effect;
}

void SetSprite(Ref<Image> image, const std::string& resName) {
    if (auto sprite = GetAsset<Sprite>(resName)) image->SetSprite(sprite);
}

void HideChildren(Ref<SceneObject> parent) {
    for (auto& child : parent->Children()) child->SetActive(false);
}

} // namespace Zorvik::BannerEffects
