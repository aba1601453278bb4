/*
 * Steps decoded frames across a raw image by a small state machine. Both loads pass through
 * BeginLoad, which clears the old picture and enters Loading, and LoadComplete, which fits the
 * rectangle, stores the frames and enters Ready. Play then shows the first frame, and Update moves
 * on once a frame's time is up. Clear renews the cancellation source, which is how a load learns
 * that it has been replaced.
 */
#include "kits/gif/GifRawImagePlayer.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"

namespace Orbel::Kit::GifExtension {

GifRawImagePlayer::Data::~Data() {
    if (!disposed) Log::Error("[GifRawImagePlayer.Data] Dispose() 请检查代码是否主动释放资源句柄！");
}

// A player that shows these frames keeps its own list of textures, so it plays on.
void GifRawImagePlayer::Data::Dispose() {
    disposed = true;
    gifTexList.clear();
}

Task<bool> GifRawImagePlayer::Load(std::string gifBytes, bool autoPlay, int loopCount, CancellationToken token,
                                   std::string cacheKey, CacheEvent cacheEvent, GifOptions options) {
    if (gifBytes.empty()) {
        Log::Error(this, "Load gifBytes is null or empty!");
        co_return false;
    }
    BeginLoad();
    // Taken after BeginLoad, whose Clear renews the source; a token from before would belong to
    // the load that was just ended.
    CancellationToken own = _load.Token();
    auto either = CancellationSource::Linked({own, token, Token()});
    try {
        DecodedGif gif = co_await DecodeGif(std::move(gifBytes), options, either.Token());
        if (cacheEvent) cacheEvent(cacheKey, std::make_shared<Data>(gif));
        // The cache callback may have cleared the player or begun another load.
        own.ThrowIfCancelled();
        LoadComplete(gif, autoPlay, loopCount);
        co_return true;
    } catch (const CancelledError&) {
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    // After a Clear the state is no longer this load's to set.
    if (!own.IsCancelled()) _state = EState::None;
    co_return false;
}

bool GifRawImagePlayer::Load(const Held<Data>& data, bool autoPlay, int loopCount) {
    if (!data || data->gifTexList.empty()) {
        Log::Error(this, "Load data.gifTexList is null or empty!");
        return false;
    }
    DecodedGif gif = *data;
    BeginLoad();
    _data = data;
    // A failure part way through would leave Loading behind; Clear resets it to None, which the
    // result is read from.
    if (!Guard([&] { LoadComplete(gif, autoPlay, loopCount); })) Clear();
    return _state != EState::None;
}

void GifRawImagePlayer::BeginLoad() {
    AutoSetOriginSize();
    Clear();
    _state = EState::Loading;
}

void GifRawImagePlayer::LoadComplete(const DecodedGif& gif, bool autoPlay, int loopCount) {
    SetImageSizeByGifSize({float(gif.width), float(gif.height)});
    _gifTextureList = gif.gifTexList;
    _gifLoopCount = loopCount;
    _state = EState::Ready;
    if (autoPlay) Play();
}

Ref<RawImage> GifRawImagePlayer::Target() {
    if (!_rawImage) _rawImage = Get<RawImage>();
    return _rawImage;
}

Vec2 GifRawImagePlayer::OriginSize() {
    AutoSetOriginSize();
    return _originSize;
}

void GifRawImagePlayer::AutoSetOriginSize() {
    // A zero size means not measured yet, so a size given to SetOriginSize is kept unless it is
    // zero.
    if (_originSize != Vec2() || !Target()) return;
    auto rectangle = _rawImage->GetTransform();
    _originSize = rectangle->Size() * rectangle->LocalScale().XY();
}

void GifRawImagePlayer::SetImageSizeByGifSize(Vec2 size) {
    auto rectangle = Target()->GetTransform();
    Vec2 origin = OriginSize();
    Vec3 place = rectangle->LocalPosition();
    rectangle->SetAnchors({0.5, 0.5}, {0.5, 0.5});
    // New anchors can shift the rectangle, so its place is put back.
    rectangle->SetLocalPosition(place);
    rectangle->SetSizeDelta(size);
    // An area of 200 by 120 and a picture of 60 by 60 give min(3.33, 2) = 2, so the whole picture
    // fits.
    rectangle->SetLocalScale(Vec3::All(std::min(origin.x / size.x, origin.y / size.y)));
}

void GifRawImagePlayer::Play() {
    if (_state != EState::Ready) return Log::Error(this, "Play State is not READY.");
    if (_gifTextureList.empty()) return Log::Error(this, "Play GIF Texture is nothing.");
    _state = EState::Playing;
    _nowLoopCount = 0;
    Show(0);
}

void GifRawImagePlayer::Stop() {
    if (_state != EState::Playing && _state != EState::Pause)
        return Log::Warning(this, "Stop State is not Playing and Pause.");
    _state = EState::Ready;
}

void GifRawImagePlayer::Pause() {
    if (_state != EState::Playing) return Log::Warning(this, "Pause State is not Playing.");
    _state = EState::Pause;
}

// The due time is not moved, so after a pause longer than the rest of the delay the next Update
// changes frames.
void GifRawImagePlayer::Resume() {
    if (_state != EState::Pause) return Log::Warning(this, "Resume State is not Pause.");
    _state = EState::Playing;
}

void GifRawImagePlayer::Clear() {
    if (Target()) _rawImage->SetTexture(nullptr);
    _gifTextureList.clear();
    _data = nullptr;
    _state = EState::None;
    // Comes last: a cancelled load may resume inside this call and should find the player cleared
    // already.
    _load.Renew();
}

void GifRawImagePlayer::Update() {
    if (_state != EState::Playing || frame.Time() < _nextFrameTime) return;
    if (_gifTextureIndex + 1 < _gifTextureList.size()) return Show(_gifTextureIndex + 1);
    // Counts finished passes: with a loop count of 1, the end of the last frame stops it. At 0 or
    // less the counter is left alone.
    if (_gifLoopCount > 0 && ++_nowLoopCount >= _gifLoopCount) return Stop();
    Show(0);
}

void GifRawImagePlayer::Show(size_t index) {
    _gifTextureIndex = index;
    if (_rawImage) _rawImage->SetTexture(_gifTextureList[index].texture);
    // A little early, or rounding would make a delay of whole frames one frame longer.
    _nextFrameTime = frame.Time() + _gifTextureList[index].delay - 1e-6;
}

} // namespace Orbel::Kit::GifExtension
