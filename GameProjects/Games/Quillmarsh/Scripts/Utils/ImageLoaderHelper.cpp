/*
 * Both kinds of load note the wanted address on the image's object, clear the texture, wait for
 * the launcher's pool and set the result only while that note still matches.
 */
#include "Quillmarsh/Scripts/Utils/ImageLoaderHelper.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "foundation/Log.h"

namespace Quillmarsh {
namespace {

class WantedPicture : public Component {
public:
    std::string url;
};

Task<> FetchInto(Ref<RawImage> image, std::string url, CancellationToken token, PictureFit fit,
                 std::function<void(bool)> done) {
    auto wanted = image->Owner()->GetOrAdd<WantedPicture>();
    wanted->url = url;
    image->SetTexture(nullptr);
    Held<Texture> texture;
    try {
        texture = co_await LoadBridgeImagePool::Instance()->LoadImageFromUrl(url, token, fit);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    // An overtaken load ends here without calling `done`, so it cannot switch objects that the
    // newer request now governs. A failed download does go on, with an empty texture.
    if (token.IsCancelled() || !image || !wanted || wanted->url != url) co_return;
    image->SetTexture(texture);
    if (done) done(bool(texture));
}

} // namespace

void ImageLoaderHelper::LoadPicture(Ref<RawImage> image, Ref<SceneObject> loading, const std::string& url,
                                    CancellationToken token, std::function<void(bool)> done) {
    if (!image) return;
    auto show = [image, loading](bool isThere) {
        if (loading) loading->SetActive(!isThere);
        image->Owner()->SetActive(isThere);
    };
    // This comes before the fetch, since a cached picture shows the image within that call and
    // would be hidden again.
    show(false);
    Forget(FetchInto(image, url, token, LoadBridgeImagePool::Whole, [show, done](bool isThere) {
        show(isThere);
        if (done) done(isThere);
    }));
}

void ImageLoaderHelper::LoadPortrait(Ref<RawImage> image, const std::string& url, CancellationToken token) {
    if (!image) return;
    image->Owner()->SetActive(true);
    Forget(FetchInto(image, url, token, LoadBridgeImagePool::Portrait, {}));
}

} // namespace Quillmarsh
