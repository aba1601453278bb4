#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "foundation/Common/MonoSingleton.h"
#include "framework/mvs/BaseContext.h"
#include "kits/gif/GifRawImagePlayer.h"
#include "kits/taskqueue/MainThreadTaskQueue.h"
#include <map>

namespace GameLauncher {

using Orbel::Kit::GifExtension::GifRawImagePlayer;

// A WebP decodes to the same frames as a GIF, and the same player shows them.
using WebpAnimation = GifRawImagePlayer::Data;

// The pictures that games show by URL: fetched through the host, decoded once, and kept until DestroyAllImage.
// They stay the pool's: callers never dispose them.
class LoadBridgeImagePool : public MonoSingleton<LoadBridgeImagePool> {
public:
    // A game's context calls this when it starts, and DestroyAllImage(true) when it ends.
    void Init(Held<BaseContext> context);

    // Each gives a cached picture at once; otherwise all who ask for the same picture share one load. The token does
    // not cut the wait short: a caller who has cancelled gets a cancellation when the load ends, and the picture is
    // kept for the next. The result is empty without a URL or a game. A failed download raises its error.

    // Of an animation, the first frame. Empty when the host's bytes are no picture.
    Task<Held<Texture>> LoadImageFromUrl(std::string url, CancellationToken token = {});
    // Two of these load at a time. They raise an Error when the host's bytes are no picture.
    Task<Held<GifRawImagePlayer::Data>> LoadGifFromUrl(std::string url, CancellationToken token = {},
                                                       bool isOnlyShowFirstTexture = false);
    Task<Held<WebpAnimation>> LoadWebpFromUrl(std::string url, CancellationToken token = {},
                                              bool isOnlyShowFirstTexture = false);

    // What is cached, without loading; empty for nothing. A first frame is taken from the whole animation if need be.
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
        auto operator<=>(const Key&) const = default;
    };
    // One of the two, by the key's kind; neither for no picture.
    struct Picture {
        Held<Texture> still;
        Held<GifRawImagePlayer::Data> animation;
    };

    void OnDestroy() override;

    Task<Picture> LoadFromUrl(Key key, CancellationToken token);
    std::optional<Picture> FindCached(const Key& key);
    void AddAnimation(const std::string& url, Kind kind, Held<GifRawImagePlayer::Data> animation);
    Task<Picture> JoinLoad(const Key& key);
    Task<Picture> LoadAndStore(Key key, CancellationToken token);
    Task<Held<Texture>> LoadTexture(std::string url, CancellationToken token);
    Task<Orbel::Kit::GifExtension::DecodedGif> LoadFrames(Key key, CancellationToken token);
    Task<std::string> Download(const std::string& url, CancellationToken token);

    std::weak_ptr<BaseContext> _context;
    std::optional<Kesto::Kit::Tools::MainThreadTaskQueue> _gifAndWebpQueue;
    std::multimap<Key, Picture> _pictures;
    std::map<Key, Task<Picture>> _loads;
    CancellationSource _cts;
    bool _isDestroy = false;
};

} // namespace GameLauncher
