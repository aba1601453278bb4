#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "kits/viewhelpers/AssetHandleMonoLoader.h"

namespace Orbel::Kit::OstrelSupport::MethodExtension {

// To its parent's origin, unturned.
void Reset(Ref<Transform> transform, float scale = 1);

// An active copy of the target's element, next to it unless a parent is given; absent for an absent target.
template <class T>
Ref<T> CopyTargetComponent(Ref<T> target, Ref<SceneObject> initParent = {}, bool worldPositionStays = false) {
    if (!target) return {};
    Ref<SceneObject> beside = target->Owner()->Parent(), parent = initParent ? initParent : beside;
    Ref<T> copy = Instantiate(target, worldPositionStays ? beside : parent);
    if (worldPositionStays) copy->Owner()->SetParent(parent, Placement::KeepWorld);
    copy->Owner()->SetActive(true);
    return copy;
}

// A picture of the default package is loaded, and then lives as long as the element; a later call takes the place
// of an earlier one. Nothing happens, and the result is absent, without an image or an address.
// A failed load clears the picture, unless succeedReset is set.
Ref<AssetHandleMonoLoader> UpdateImageSprite(Ref<Image> image, std::string address,
                                             std::function<void(bool success)> onComplete = {},
                                             bool bNativeSize = false, bool succeedReset = false);
Ref<AssetHandleMonoLoader> UpdateRawImage(Ref<RawImage> rawImage, std::string address,
                                          std::function<void(bool success)> onComplete = {}, bool bNativeSize = false);

} // namespace Orbel::Kit::OstrelSupport::MethodExtension
