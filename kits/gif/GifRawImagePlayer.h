#pragma once
#include "engine/ui/graphics/RawImage.h"
#include "kits/gif/GifDecoder.h"

namespace Orbel::Kit::GifExtension {

ENUM(EGifState, None, Loading, Ready, Playing, Pause)

// Shows an animated picture on a raw image, fitted into the area that the image had at first, in scaled time.
class GifRawImagePlayer : public Component {
public:
    using EState = EGifState;

    // Decoded frames that are kept for playing again. Their owner disposes them.
    struct Data : DecodedGif {
        explicit Data(DecodedGif gif) : DecodedGif(std::move(gif)) {}
        Data(const Data&) = delete;
        ~Data();
        void Dispose();

        bool disposed = false;
    };
    // The receiver owns the data.
    using CacheEvent = std::function<void(const std::string& cacheKey, Held<Data> data)>;

    // A load ends an earlier one. A loop count of 0 or less is for ever; the file's own does not count.
    // False after an error, which is logged, and when the token, Clear or another load has cancelled it.
    Task<bool> Load(std::string gifBytes, bool autoPlay, int loopCount, CancellationToken token = {},
                    std::string cacheKey = {}, CacheEvent cacheEvent = {}, GifOptions options = {});
    bool Load(const Held<Data>& data, bool autoPlay, int loopCount);

    // In the wrong state these only log.
    void Play();
    // The shown frame stays.
    void Stop();
    void Pause();
    void Resume();
    void Clear();
    EState State() const { return _state; }

    Vec2 OriginSize();
    void SetOriginSize(Vec2 size) { _originSize = size; }

    FIELDS(_rawImage)

private:
    void Awake() override { AutoSetOriginSize(); }
    void Update() override;
    void OnDestroy() override { Clear(); }

    Ref<RawImage> Target();
    void AutoSetOriginSize();
    void BeginLoad();
    void LoadComplete(const DecodedGif& gif, bool autoPlay, int loopCount);
    void SetImageSizeByGifSize(Vec2 size);
    void Show(size_t index);

    Ref<RawImage> _rawImage;
    // Held while it is shown, so that its owner can tell.
    Held<Data> _data;
    EState _state = EState::None;
    Vec2 _originSize;
    std::vector<GifTexture> _gifTextureList;
    size_t _gifTextureIndex = 0;
    double _nextFrameTime = 0;
    int _gifLoopCount = 0, _nowLoopCount = 0;
    CancellationSource _load;
};

} // namespace Orbel::Kit::GifExtension
