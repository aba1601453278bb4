/*
 * Holds a provider for one caller and passes its events on. The constructor retains the provider
 * and subscribes to its progress, completion and disposal. Dispose undoes this once, whether the
 * caller, the provider or the destructor asks for it, and cancels those who wait in ToTask.
 */
#include "foundation/Resource/ResourceHandle.h"
#include "foundation/Log.h"
#include "foundation/Resource/Providers.h"

namespace AOT::Resource {
namespace {

// The result is a copy even where the getter returns a reference, as Datas and Text do, so it
// outlives the provider.
template <class Kind, class Getter> auto ResultOf(const Held<BaseProvider>& provider, Getter get) {
    using Result = std::remove_cvref_t<std::invoke_result_t<Getter, Kind&>>;
    auto typed = provider.As<Kind>();
    return typed ? std::invoke(get, *typed) : Result();
}

} // namespace

ResourceHandle::ResourceHandle(Held<BaseProvider> provider) : _provider(std::move(provider)) {
    _provider->Retain();
    _relays += _provider->OnProgress().Subscribe([this] { RelayProgress(); });
    _relays += _provider->Complete().Subscribe([this] { RelayCompletion(); });
    _relays += _provider->Disposed().Subscribe([this] { Dispose(); });
}

ResourceHandle::~ResourceHandle() {
    // A provider that is still here means that nobody disposed the handle. It is reported, and
    // released all the same.
    if (_provider) Log::Error(this, "资源被终结器释放需要检测代码,请检查代码是否正确释放资源句柄！", Path());
    Dispose();
}

Task<Held<ResourceHandle>> ResourceHandle::ToTask() {
    if (!IsDone()) co_await _done.Task();
    // Looked at after the wait, for the handle may be disposed before this coroutine gets its
    // turn.
    if (!_provider) throw CancelledError();
    co_return Self();
}

Held<Texture> ResourceHandle::Texture() const {
    return ResultOf<TextureProvider>(_provider, &TextureProvider::Texture);
}

Held<AudioClip> ResourceHandle::Clip() const {
    return ResultOf<AudioClipProvider>(_provider, &AudioClipProvider::AudioClip);
}

std::string ResourceHandle::Video() const { return ResultOf<VideoClipProvider>(_provider, &VideoClipProvider::Video); }
std::string ResourceHandle::Datas() const { return ResultOf<RawFileProvider>(_provider, &RawFileProvider::Datas); }
std::string ResourceHandle::Text() const { return ResultOf<TextFileProvider>(_provider, &TextFileProvider::Text); }

void ResourceHandle::Dispose() {
    if (!_provider) return;
    // The callbacks may be all that holds it.
    auto self = weak_from_this().lock();
    // Emptied before the release, so a Dispose that comes in again meanwhile stops at the check
    // above.
    std::exchange(_provider, nullptr)->Release();
    _relays.Dispose();
    _progress.Clear();
    _complete.Clear();
    _done.Cancel();
}

void ResourceHandle::Add(Event<ResourceHandle&>& callbacks, Callback callback) {
    if (!callback || !_provider) return;
    if (IsDone())
        callback(*this);
    else
        callbacks.Subscribe(std::move(callback)).Detach();
}

void ResourceHandle::RelayProgress() {
    // A callback may drop the last outside reference; this one keeps the handle alive until the
    // relay ends.
    auto self = Self();
    _progress(*this);
}

void ResourceHandle::RelayCompletion() {
    auto self = Self();
    _complete(*this);
    _done.Complete();
}

} // namespace AOT::Resource
