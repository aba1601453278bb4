#pragma once
#include "engine/tasks/TaskSource.h"
#include "foundation/Resource/BaseProvider.h"

namespace Engine {
class AudioClip;
class Texture;
} // namespace Engine

namespace AOT::Resource {

// One caller's hold on a resource, which that caller disposes. What it has handed out stays usable after that.
class ResourceHandle : public Shared {
public:
    using Callback = std::function<void(ResourceHandle&)>;

    explicit ResourceHandle(Held<BaseProvider> provider);
    ~ResourceHandle() override;

    // Absent once it is disposed, or the manager is destroyed. The handle then answers as if it held nothing.
    Held<BaseProvider> Provider() const { return _provider; }
    // After success and after failure.
    bool IsDone() const { return _provider && _provider->IsCompleted(); }
    float Progress() const { return _provider ? _provider->Progress() : 0; }
    // Relative to the storage root.
    std::string Path() const { return _provider ? _provider->Info().FilePath : ""; }

    // Each adds a callback; when the load is done already, it is called at once instead.
    void SetComplete(Callback callback) { Add(_complete, std::move(callback)); }
    void SetOnProgress(Callback callback) { Add(_progress, std::move(callback)); }
    // Resumes after the completion callbacks, also for a failed load. Disposing cancels it.
    Task<Held<ResourceHandle>> ToTask();

    // Empty after a failure, and for a load of another type.
    Held<Engine::Texture> Texture() const;
    Held<AudioClip> Clip() const;
    // The file's full path.
    std::string Video() const;
    std::string Datas() const;
    std::string Text() const;

    // Harmless twice. The resource stays loaded until the manager unloads what is unused.
    void Dispose();

private:
    void Add(Event<ResourceHandle&>& callbacks, Callback callback);
    void RelayProgress();
    void RelayCompletion();

    Held<BaseProvider> _provider;
    Subscriptions _relays;
    Event<ResourceHandle&> _complete, _progress;
    TaskSource<> _done;
};

} // namespace AOT::Resource
