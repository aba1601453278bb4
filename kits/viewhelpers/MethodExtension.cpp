/*
 * Loads pictures by address into image elements. Both Update functions go through LoadInto, which
 * puts a loader and a mesh filter on the element, and they add only the way in which the picture
 * is set.
 */
#include "kits/viewhelpers/MethodExtension.h"
#include "engine/ui/graphics/MeshEffect.h"
#include "foundation/Common/TransformExtension.h"
#include <algorithm>

namespace Orbel::Kit::OstrelSupport::MethodExtension {
namespace {

// An image without a picture is a box of plain colour, which nobody wants to see while the picture is on its way.
class OnlyWithPicture : public MeshEffect {
    void ModifyMesh(MeshBuilder& mesh) override {
        // One textured section is enough to keep the whole mesh; a mesh without sections is
        // cleared too.
        if (std::ranges::none_of(mesh.Sections(), [](auto& part) { return bool(part.texture); })) mesh.Clear();
    }
};

template <class Picture, class Shown, class Show>
Ref<AssetHandleMonoLoader> LoadInto(Ref<Shown> image, std::string address, std::function<void(bool)> onComplete,
                                    bool nativeSize, Show show) {
    if (!image || address.empty()) return {};
    image->template GetOrAdd<OnlyWithPicture>();
    // A loader that is already there is used again, so a second call replaces the first load
    // instead of running beside it.
    Ref<AssetHandleMonoLoader> loader = image->template GetOrAdd<AssetHandleMonoLoader>();
    loader->SetAssetsData<Picture>(std::move(address), [=](const AssetHandle& handle) {
        // The image was there when the load was asked for, but may be gone when it ends.
        if (!image) return;
        show(handle.Get<Picture>());
        // This follows show, so that the size is taken from the new picture.
        if (nativeSize) image->SetNativeSize();
        if (onComplete) onComplete(handle.Succeeded());
    });
    return loader;
}

} // namespace

void Reset(Ref<Transform> transform, float scale) {
    AOT::Common::Reset(*transform);
    transform->SetLocalScale(Vec3::All(scale));
}

Ref<AssetHandleMonoLoader> UpdateImageSprite(Ref<Image> image, std::string address,
                                             std::function<void(bool)> onComplete, bool bNativeSize,
                                             bool succeedReset) {
    return LoadInto<Sprite>(image, std::move(address), std::move(onComplete), bNativeSize, [=](Held<Sprite> sprite) {
        if (sprite || !succeedReset) image->SetSprite(sprite);
    });
}

Ref<AssetHandleMonoLoader> UpdateRawImage(Ref<RawImage> rawImage, std::string address,
                                          std::function<void(bool)> onComplete, bool bNativeSize) {
    return LoadInto<Texture>(rawImage, std::move(address), std::move(onComplete), bNativeSize,
                             [=](Held<Texture> texture) { rawImage->SetTexture(texture); });
}

} // namespace Orbel::Kit::OstrelSupport::MethodExtension
