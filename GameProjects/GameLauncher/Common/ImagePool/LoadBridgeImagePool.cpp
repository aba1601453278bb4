#include "GameProjects/GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "engine/media/Pictures.h"
#include "engine/tasks/Background.h"
#include "foundation/Log.h"

namespace GameLauncher {

using namespace Orbel::Kit::GifExtension;

namespace {

constexpr int MaxAnimationLoads = 2;

} // namespace

void LoadBridgeImagePool::Init(Held<BaseContext> context) {
    _isDestroy = false;
    _context = context;
    if (!_gifAndWebpQueue) _gifAndWebpQueue.emplace("GifAndWebp", MaxAnimationLoads);
}

Task<Held<Texture>> LoadBridgeImagePool::LoadImageFromUrl(std::string url, CancellationToken token) {
    co_return (co_await LoadFromUrl({url, Kind::Still}, token)).still;
}

Task<Held<GifRawImagePlayer::Data>> LoadBridgeImagePool::LoadGifFromUrl(std::string url, CancellationToken token,
                                                                        bool isOnlyShowFirstTexture) {
    co_return (co_await LoadFromUrl({url, Kind::Gif, isOnlyShowFirstTexture}, token)).animation;
}

Task<Held<WebpAnimation>> LoadBridgeImagePool::LoadWebpFromUrl(std::string url, CancellationToken token,
                                                               bool isOnlyShowFirstTexture) {
    co_return (co_await LoadFromUrl({url, Kind::Webp, isOnlyShowFirstTexture}, token)).animation;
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
    if (texture && !_isDestroy) _pictures.emplace(Key{url, Kind::Still}, Picture{.still = texture});
}

void LoadBridgeImagePool::AddGifCache(const std::string& url, Held<GifRawImagePlayer::Data> data) {
    if (url.empty()) Log::Error(this, "AddGifCache url is null or empty!");
    AddAnimation(url, Kind::Gif, data);
}

void LoadBridgeImagePool::AddWebpCache(const std::string& url, Held<WebpAnimation> animation) {
    AddAnimation(url, Kind::Webp, animation);
}

void LoadBridgeImagePool::AddAnimation(const std::string& url, Kind kind, Held<GifRawImagePlayer::Data> animation) {
    if (!animation) return;
    if (_isDestroy || url.empty() || animation->gifTexList.empty()) return animation->Dispose();
    _pictures.emplace(Key{url, kind, animation->isOnlyShowFirstTexture}, Picture{.animation = animation});
}

void LoadBridgeImagePool::DestroyAllImage(bool isSetDestroy) {
    if (isSetDestroy) _isDestroy = true;
    for (auto& [key, picture] : std::exchange(_pictures, {}))
        if (picture.animation) picture.animation->Dispose();
    _loads.clear();

    // Last, for the waiters resume in here and may load again at once.
    _cts.Renew();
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
    if (auto cached = FindCached(key)) co_return *cached;
    if (_isDestroy) {
        Log::Warning(this, "LoadFromUrl _isDestroy = true!");
        co_return Picture{};
    }
    if (_context.expired()) {
        Log::Error(this, "LoadFromUrl _context is null!");
        co_return Picture{};
    }

    bool startsLoad = !_loads.contains(key);
    auto load = co_await Quiet(JoinLoad(key));
    if (_isDestroy) {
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
    if (_pictures.contains(key)) return _pictures.lower_bound(key)->second;
    if (!key.isOnlyShowFirstTexture) return {};

    auto whole = FindCached({key.url, key.kind});
    if (!whole) return {};
    auto& all = *whole->animation;
    DecodedGif first{{all.gifTexList.front()}, all.width, all.height, true};
    Picture picture{.animation = std::make_shared<GifRawImagePlayer::Data>(std::move(first))};
    _pictures.emplace(key, picture);
    return picture;
}

Task<LoadBridgeImagePool::Picture> LoadBridgeImagePool::JoinLoad(const Key& key) {
    if (auto running = _loads.find(key); running != _loads.end()) return running->second;
    auto load = LoadAndStore(key, _cts.Token());
    if (!load.Finished()) _loads[key] = load;
    return load;
}

Task<LoadBridgeImagePool::Picture> LoadBridgeImagePool::LoadAndStore(Key key, CancellationToken token) {
    // After a clearing, the entry under this key is a later load's.
    Subscription leave([&] {
        if (!token.IsCancelled()) _loads.erase(key);
    });

    if (key.kind == Kind::Still) {
        auto texture = co_await Attach(LoadTexture(key.url, token), token);
        AddTextureToDic(key.url, texture);
    } else {
        auto load =
            _gifAndWebpQueue->Enqueue([this, key](CancellationToken own) { return LoadFrames(key, own); }, token);
        auto frames = co_await Attach(load, token);
        AddAnimation(key.url, key.kind, std::make_shared<GifRawImagePlayer::Data>(std::move(frames)));
    }
    co_return FindCached(key).value_or(Picture{});
}

Task<Held<Texture>> LoadBridgeImagePool::LoadTexture(std::string url, CancellationToken token) {
    auto download = co_await Attempt(Download(url, token));
    if (download.Status == TaskStatus::Cancelled) throw CancelledError();
    if (!download.Value) {
        Log::Exception(download.Exception);
        std::rethrow_exception(download.Exception);
    }
    if (download.Value->empty()) co_return nullptr;

    try {
        co_return co_await RunInBackground(
            [bytes = std::move(*download.Value)] { return Texture::Create(DecodePicture(bytes)); });
    } catch (const Error& error) {
        Log::Warning(this, "LoadTexture url:", url, "is no picture:", error.what());
        co_return nullptr;
    }
}

Task<DecodedGif> LoadBridgeImagePool::LoadFrames(Key key, CancellationToken token) {
    GifOptions options{.isOnlyShowFirstTexture = key.isOnlyShowFirstTexture};
    if (key.kind == Kind::Webp) {
        options.filterMode = FilterMode::Bilinear;
        options.isRemoveTransparency = false;
    }
    std::string bytes = co_await Download(key.url, token);
    co_return co_await DecodeGif(std::move(bytes), options, token);
}

Task<std::string> LoadBridgeImagePool::Download(const std::string& url, CancellationToken token) {
    auto context = _context.lock();
    return context ? context->GetCommand<LoadImageFromUrlCommand>(token)->Execute(url) : CancelledTask<std::string>();
}

} // namespace GameLauncher
