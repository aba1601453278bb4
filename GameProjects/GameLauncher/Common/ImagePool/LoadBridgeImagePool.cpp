/*
 * Loads stills, GIFs and WebP animations by URL and keeps them for reuse. A request looks in the
 * cache first, then joins a load that already runs for the same key, and only then starts one,
 * which stores its picture before the waiters get it. The cache, the running loads and the
 * cancellation source are shared by all requests, and a clearing resets the three together. Init
 * must come before the first load, for it gives the context that downloads and the queue that
 * animations wait in.
 */
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "engine/tasks/Background.h"
#include "foundation/Log.h"
#include <algorithm>

namespace GameLauncher {

using namespace Orbel::Kit::GifExtension;

namespace {

// Stills do not pass through the queue, so this does not limit them.
constexpr int MaxAnimationLoads = 2;

} // namespace

// Also revives a pool that was destroyed: the flag is lowered and a new queue made. On a living
// pool the queue stays, with the loads it has.
void LoadBridgeImagePool::Init(Held<BaseContext> context) {
    _isDestroy = false;
    _context = context;
    if (!_gifAndWebpQueue) _gifAndWebpQueue.emplace("GifAndWebp", MaxAnimationLoads);
}

Task<Held<Texture>> LoadBridgeImagePool::LoadImageFromUrl(std::string url, CancellationToken token, PictureFit fit) {
    co_return (co_await LoadFromUrl({url, Kind::Still, false, fit}, token)).still;
}

Task<Held<GifRawImagePlayer::Data>> LoadBridgeImagePool::LoadGifFromUrl(std::string url, CancellationToken token,
                                                                        bool isOnlyShowFirstTexture, PictureFit fit) {
    co_return (co_await LoadFromUrl({url, Kind::Gif, isOnlyShowFirstTexture, fit}, token)).animation;
}

Task<Held<WebpAnimation>> LoadBridgeImagePool::LoadWebpFromUrl(std::string url, CancellationToken token,
                                                               bool isOnlyShowFirstTexture, PictureFit fit) {
    co_return (co_await LoadFromUrl({url, Kind::Webp, isOnlyShowFirstTexture, fit}, token)).animation;
}

Held<Texture> LoadBridgeImagePool::GetTextureFromDic(const std::string& url) {
    return FindCached({url, Kind::Still}).value_or(Picture{}).still;
}

Held<GifRawImagePlayer::Data> LoadBridgeImagePool::GetGifDataFromCache(const std::string& url,
                                                                       bool isOnlyShowFirstTexture) {
    if (url.empty()) Log::Warning(this, "GetGifDataFromCache url is null or empty!");
    return FindCached({url, Kind::Gif, isOnlyShowFirstTexture}).value_or(Picture{}).animation;
}

Held<WebpAnimation> LoadBridgeImagePool::GetWebpFromCache(const std::string& url, bool isOnlyShowFirstTexture) {
    return FindCached({url, Kind::Webp, isOnlyShowFirstTexture}).value_or(Picture{}).animation;
}

void LoadBridgeImagePool::AddTextureToDic(const std::string& url, Held<Texture> texture) {
    Add({url, Kind::Still}, texture);
}

void LoadBridgeImagePool::AddGifCache(const std::string& url, Held<GifRawImagePlayer::Data> data) {
    if (url.empty()) Log::Error(this, "AddGifCache url is null or empty!");
    Add({url, Kind::Gif}, data);
}

void LoadBridgeImagePool::AddWebpCache(const std::string& url, Held<WebpAnimation> animation) {
    Add({url, Kind::Webp}, animation);
}

// An animation counts with all its frames; a frame without a texture adds nothing.
size_t LoadBridgeImagePool::Picture::Bytes() const {
    size_t bytes = still ? still->Bytes() : 0;
    if (animation)
        for (auto& frame : animation->gifTexList) bytes += frame.texture ? frame.texture->Bytes() : 0;
    return bytes;
}

void LoadBridgeImagePool::Add(const Key& key, Held<Texture> texture) {
    if (texture && !_isDestroy) Store(key, {.still = texture});
}

void LoadBridgeImagePool::Add(Key key, Held<GifRawImagePlayer::Data> animation) {
    if (!animation) return;
    // The pool takes over the animation it is given, so one that it cannot keep is disposed here.
    // Refusing an empty frame list also lets FindCached rely on a first frame.
    if (_isDestroy || key.url.empty() || animation->gifTexList.empty()) return animation->Dispose();
    // AddGifCache and AddWebpCache do not say whether there is only a first frame, so the
    // animation itself decides which key it is filed under.
    key.isOnlyShowFirstTexture = animation->isOnlyShowFirstTexture;
    Store(key, {.animation = animation});
}

void LoadBridgeImagePool::Store(const Key& key, Picture picture) {
    // Not afterwards: nobody shows the new one yet.
    MakeRoom();
    // A running count, not a time: the higher number was used later.
    picture.lastUse = ++_uses;
    // A second picture for the same key joins the first and does not replace it. Lookups go on
    // finding the one that was stored first.
    _pictures.emplace(key, std::move(picture));
}

// Drops unused pictures, the longest unused first, until the rest fits. If the limit were 100 and
// the unused ones had 50, 40 and 30 bytes in that order, the sum of 120 would cost the first, and
// 70 would end the loop. Pictures in use count but are never dropped here, so the pool can stay
// above its limit.
void LoadBridgeImagePool::MakeRoom() {
    size_t bytes = 0;
    std::vector<std::multimap<Key, Picture>::iterator> unused;
    for (auto entry = _pictures.begin(); entry != _pictures.end(); ++entry) {
        bytes += entry->second.Bytes();
        if (!entry->second.IsUsed()) unused.push_back(entry);
    }
    std::ranges::sort(unused, {}, [](auto entry) { return entry->second.lastUse; });
    // Erasing from a multimap leaves its other iterators valid, so the collected ones can be used
    // one after another.
    for (auto entry : unused) {
        if (bytes <= MaxBytes) return;
        bytes -= entry->second.Bytes();
        if (auto& animation = entry->second.animation) animation->Dispose();
        _pictures.erase(entry);
    }
}

void LoadBridgeImagePool::DestroyAllImage(bool isSetDestroy) {
    if (isSetDestroy) _isDestroy = true;
    // The member is emptied before the first picture is disposed. Animations are disposed here
    // even if they are in use.
    for (auto& [key, picture] : std::exchange(_pictures, {}))
        if (picture.animation) picture.animation->Dispose();
    _loads.clear();

    // Last, for the waiters resume in here and may load again at once.
    _cts.Renew();
    // Clearing a living pool keeps the queue, because later loads need it.
    if (_isDestroy && _gifAndWebpQueue) {
        _gifAndWebpQueue->Dispose();
        _gifAndWebpQueue.reset();
    }
}

void LoadBridgeImagePool::OnDestroy() {
    MonoSingleton::OnDestroy();
    DestroyAllImage(true);
}

Task<LoadBridgeImagePool::Picture> LoadBridgeImagePool::LoadFromUrl(Key key, CancellationToken token) {
    if (key.url.empty()) {
        Log::Warning(this, "LoadFromUrl url is null or empty!");
        co_return Picture{};
    }
    // Looked up before the context is checked: a cached picture can be had without one.
    if (auto cached = FindCached(key)) co_return *cached;
    if (_isDestroy) {
        Log::Warning(this, "LoadFromUrl _isDestroy = true!");
        co_return Picture{};
    }
    if (_context.expired()) {
        Log::Error(this, "LoadFromUrl _context is null!");
        co_return Picture{};
    }

    // Must be noted before JoinLoad, which may enter the key itself. It only chooses the reason
    // that is logged.
    bool startsLoad = !_loads.contains(key);
    // The caller's token is not handed on, since others may wait for the same load. A caller who
    // cancels therefore does not stop it, and learns of the cancellation once the load has ended.
    auto load = co_await Quiet(JoinLoad(key));
    // Whoever has gone must not go on with an empty picture.
    if (_isDestroy && !token.IsCancelled()) {
        Log::Warning(this, "LoadFromUrl url:", key.url, "_isDestroy:", true);
        co_return Picture{};
    }
    if (load.Cancelled || token.IsCancelled()) {
        auto* reason = load.Cancelled ? "LoadFromUrl IsCanceled1:"
                       : startsLoad   ? "LoadFromUrl IsCanceled3:"
                                      : "LoadFromUrl IsCanceled2:";
        Log::Warning(this, reason, true, "url:", key.url);
        throw CancelledError();
    }
    co_return load.Value;
}

std::optional<LoadBridgeImagePool::Picture> LoadBridgeImagePool::FindCached(const Key& key) {
    if (auto found = _pictures.lower_bound(key); found != _pictures.end() && found->first == key) {
        found->second.lastUse = ++_uses;
        return found->second;
    }
    // Only a request for the first frame can be met from another entry, the whole animation under
    // the same URL, kind and fit. The flag is false in that second lookup, so it goes no deeper.
    if (!key.isOnlyShowFirstTexture) return {};

    auto whole = FindCached({key.url, key.kind, false, key.fit});
    if (!whole) return {};
    auto& all = *whole->animation;
    DecodedGif first{{all.gifTexList.front()}, all.width, all.height, true};
    Picture picture{.animation = std::make_shared<GifRawImagePlayer::Data>(std::move(first))};
    // Stored under its own key, so that the next such request finds it directly.
    Store(key, picture);
    return picture;
}

Task<LoadBridgeImagePool::Picture> LoadBridgeImagePool::JoinLoad(const Key& key) {
    if (auto running = _loads.find(key); running != _loads.end()) return running->second;
    auto load = LoadAndStore(key, _cts.Token());
    // A load may end before it is first suspended. It has then already tried to remove its entry,
    // and one made now would stay and answer later requests with this old result.
    if (!load.Finished()) _loads[key] = load;
    return load;
}

Task<LoadBridgeImagePool::Picture> LoadBridgeImagePool::LoadAndStore(Key key, CancellationToken token) {
    // After a clearing, the entry under this key is a later load's.
    Subscription leave([&] {
        if (!token.IsCancelled()) _loads.erase(key);
    });

    if (key.kind == Kind::Still) {
        auto texture = co_await Attach(LoadTexture(key, token), token);
        Add(key, texture);
    } else {
        // The job gets a token from the queue and must use that one, while the pool's token is
        // given to the queue and to the wait.
        auto load =
            _gifAndWebpQueue->Enqueue([this, key](CancellationToken own) { return LoadFrames(key, own); }, token);
        auto frames = co_await Attach(load, token);
        Add(key, std::make_shared<GifRawImagePlayer::Data>(std::move(frames)));
    }
    // Read back from the cache, which also marks the picture as used. When Add has refused it, the
    // waiters get an empty picture.
    co_return FindCached(key).value_or(Picture{});
}

// A cancelled or failed download raises its error for the waiters, while an empty answer or bytes
// that are no picture give a null texture.
Task<Held<Texture>> LoadBridgeImagePool::LoadTexture(Key key, CancellationToken token) {
    auto download = co_await Attempt(Download(key.url, token));
    if (download.Status == TaskStatus::Cancelled) throw CancelledError();
    if (!download.Value) {
        Log::Exception(download.Exception);
        std::rethrow_exception(download.Exception);
    }
    if (download.Value->empty()) co_return nullptr;

    try {
        // The job owns the bytes and the fit and does not touch the pool, as it runs in the
        // background.
        co_return co_await RunInBackground(
            [bytes = std::move(*download.Value), fit = key.fit] { return Texture::Create(DecodePicture(bytes, fit)); });
    } catch (const Error& error) {
        Log::Warning(this, "LoadTexture url:", key.url, "is no picture:", error.what());
        co_return nullptr;
    }
}

Task<DecodedGif> LoadBridgeImagePool::LoadFrames(Key key, CancellationToken token) {
    // Only a GIF has its transparency removed; a WebP keeps it.
    GifOptions options{.isRemoveTransparency = key.kind == Kind::Gif,
                       .isOnlyShowFirstTexture = key.isOnlyShowFirstTexture,
                       .fit = key.fit};
    // A portrait is a photo, and was shrunk.
    if (key.kind == Kind::Webp || key.fit.isSquare) options.filterMode = FilterMode::Bilinear;
    std::string bytes = co_await Download(key.url, token);
    co_return co_await DecodeGif(std::move(bytes), options, token);
}

// The context is held weakly, so it may be gone by now. The load then ends as cancelled, not with
// an empty text that would pass for an answer.
Task<std::string> LoadBridgeImagePool::Download(const std::string& url, CancellationToken token) {
    auto context = _context.lock();
    return context ? context->GetCommand<LoadImageFromUrlCommand>(token)->Execute(url) : CancelledTask<std::string>();
}

} // namespace GameLauncher
