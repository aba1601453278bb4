#pragma once
#include "GameLauncher/LauncherModule.h"
#include "foundation/Common/MonoSingleton.h"
#include "framework/mvs/BaseContext.h"
#include "kits/gif/GifRawImagePlayer.h"
#include "kits/taskqueue/MainThreadTaskQueue.h"
#include <map>

namespace GameLauncher {

using Orbel::Kit::GifExtension::GifRawImagePlayer;

// A WebP decodes to the same frames as a GIF, and the same player shows them.
using WebpAnimation = GifRawImagePlayer::Data;

// The pictures that games show by URL: fetched through the host, decoded once, and kept until DestroyAllImage. They
// stay the pool's: callers never dispose them. Beyond MaxBytes it forgets those that nobody shows, the longest unused
// first.
class LoadBridgeImagePool : public MonoSingleton<LoadBridgeImagePool> {
public:
    // On the graphics device: a small part of a phone's memory, and the portraits of some 700 people.
    static constexpr size_t MaxBytes = 64 << 20;
    // No screen shows more of a picture.
    static constexpr PictureFit Whole{.maxSide = 2048};
    // What people choose as their portraits has any shape and size. The large ones are for a portrait that is more than
    // a line or two high.
    static constexpr PictureFit Portrait{.maxSide = 128, .isSquare = true};
    static constexpr PictureFit LargePortrait{.maxSide = 256, .isSquare = true};

    // A game's context calls this when it starts, and DestroyAllImage(true) when it ends.
    void Init(Held<BaseContext> context);

    // Each gives a cached picture at once; otherwise all who ask for the same picture share one load. The token does
    // not cut the wait short: a caller who has cancelled gets a cancellation when the load ends, and the picture is
    // kept for the next. The result is empty without a URL or a game. A failed download raises its error.

    // Of an animation, the first frame. Empty when the host's bytes are no picture.
    Task<Held<Texture>> LoadImageFromUrl(std::string url, CancellationToken token = {}, PictureFit fit = Whole);
    // Two of these load at a time. They raise an Error when the host's bytes are no picture.
    Task<Held<GifRawImagePlayer::Data>> LoadGifFromUrl(std::string url, CancellationToken token = {},
                                                       bool isOnlyShowFirstTexture = false, PictureFit fit = Whole);
    Task<Held<WebpAnimation>> LoadWebpFromUrl(std::string url, CancellationToken token = {},
                                              bool isOnlyShowFirstTexture = false, PictureFit fit = Whole);

    // What is cached whole, without loading; empty for nothing. A first frame is taken from the whole animation if need
    // be.
    Held<Texture> GetTextureFromDic(const std::string& url);
    Held<GifRawImagePlayer::Data> GetGifDataFromCache(const std::string& url, bool isOnlyShowFirstTexture = false);
    Held<WebpAnimation> GetWebpFromCache(const std::string& url, bool isOnlyShowFirstTexture = false);

    // Hand over a picture that was decoded elsewhere. Of two for one URL, the first is the one that is served.
    void AddTextureToDic(const std::string& url, Held<Texture> texture);
    // An animation without frames or URL, or one that comes after the game's end, is disposed at once.
    void AddGifCache(const std::string& url, Held<GifRawImagePlayer::Data> data);
    void AddWebpCache(const std::string& url, Held<WebpAnimation> animation);

    // Cancels all loads and forgets all pictures. With isSetDestroy nothing more is loaded until the next Init.
    void DestroyAllImage(bool isSetDestroy);

private:
    enum class Kind { Still, Gif, Webp };
    struct Key {
        std::string url;
        Kind kind;
        bool isOnlyShowFirstTexture = false;
        PictureFit fit = Whole;
        auto operator<=>(const Key&) const = default;
    };
    // One of the two, by the key's kind; neither for no picture.
    struct Picture {
        Held<Texture> still;
        Held<GifRawImagePlayer::Data> animation;
        int64_t lastUse = 0;

        size_t Bytes() const;
        // By anybody but the pool.
        bool IsUsed() const { return still.use_count() > 1 || animation.use_count() > 1; }
    };

    void OnDestroy() override;

    Task<Picture> LoadFromUrl(Key key, CancellationToken token);
    std::optional<Picture> FindCached(const Key& key);
    void Add(const Key& key, Held<Texture> texture);
    void Add(Key key, Held<GifRawImagePlayer::Data> animation);
    void Store(const Key& key, Picture picture);
    void MakeRoom();
    Task<Picture> JoinLoad(const Key& key);
    Task<Picture> LoadAndStore(Key key, CancellationToken token);
    Task<Held<Texture>> LoadTexture(Key key, CancellationToken token);
    Task<Orbel::Kit::GifExtension::DecodedGif> LoadFrames(Key key, CancellationToken token);
    Task<std::string> Download(const std::string& url, CancellationToken token);

    std::weak_ptr<BaseContext> _context;
    std::optional<Kesto::Kit::Tools::MainThreadTaskQueue> _gifAndWebpQueue;
    std::multimap<Key, Picture> _pictures;
    std::map<Key, Task<Picture>> _loads;
    int64_t _uses = 0;
    CancellationSource _cts;
    bool _isDestroy = false;
};

} // namespace GameLauncher
