#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/graphics/Image.h"

// The pictures and effects that banners load by name. One that the packages lack is logged.
namespace Zorvik::BannerEffects {

// The parent's child of that name, which on first use is made from its template, inactive. Empty without a template.
Ref<SceneObject> Place(Ref<SceneObject> parent, const std::string& resName);
// Without that sprite the image stays as it is.
void SetSprite(Ref<Image> image, const std::string& resName);
void HideChildren(Ref<SceneObject> parent);

} // namespace Zorvik::BannerEffects
