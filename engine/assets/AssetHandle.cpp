/*
 * Carries one asset load from its request to its end, in a state that all copies of a handle
 * share. CompleteNow does the work: it loads, turns any exception into an error text, calls the
 * handlers and then finishes the completion task. CompleteAfter leads there in a later frame, and
 * Release ends the load without calling anyone.
 */
#include "engine/assets/AssetPackage.h"
#include "engine/assets/PackageContents.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/TypeInfo.h"
#include "engine/tasks/Wait.h"

namespace Engine {

struct AssetHandle::State {
    // Held weakly, so a handle does not keep its package open; a load after that fails with an
    // error.
    std::weak_ptr<AssetPackage> package;
    std::string address;
    const std::type_info& type;
    Held<Asset> asset;
    std::string error;
    bool done = false, released = false;
    Event<const AssetHandle&> completed;
    TaskSource<> completion;

    Held<Asset> Load() const {
        auto from = package.lock();
        if (!from) throw Error("its package is not open");
        auto contents = from->Contents();
        if (!contents) throw Error(Format("the package '{}' is not ready", from->Name()));
        auto* info = contents->Find(address, type);
        if (!info) throw Error(Format("the package '{}' has no such {}", from->Name(), TypeName(type)));
        return contents->Load(*info);
    }
};

static const std::string NoText;

AssetHandle::AssetHandle(std::weak_ptr<AssetPackage> package, std::string address, const std::type_info& type)
    : _state(new State{std::move(package), std::move(address), type}) {}

AssetHandle::operator bool() const { return _state && !_state->released; }
const std::string& AssetHandle::Address() const { return *this ? _state->address : NoText; }
// A handle that is empty or released counts as done, so CompleteNow does nothing on it.
bool AssetHandle::Done() const { return !*this || _state->done; }
const std::string& AssetHandle::ErrorText() const { return _state ? _state->error : NoText; }
Held<Asset> AssetHandle::Get() const { return _state ? _state->asset : nullptr; }
Task<> AssetHandle::Completion() const { return *this ? _state->completion.Task() : CancelledTask(); }

Subscription AssetHandle::OnCompleted(std::function<void(const AssetHandle&)> handler) const {
    if (!Done()) return _state->completed.Subscribe(std::move(handler));
    if (*this) Guard([&, self = *this] { handler(self); });
    return {};
}

void AssetHandle::CompleteNow() const {
    if (Done()) return;
    // A handler may drop the handle that this was called on.
    AssetHandle self = *this;
    auto& state = *self._state;
    try {
        state.asset = state.Load();
    } catch (const std::exception& error) {
        state.error = Format("Cannot load '{}': {}", state.address, error.what());
        EngineLog::Error(state.error);
    }
    // Set before the handlers run, so that one which subscribes again is called at once and a
    // nested CompleteNow returns.
    state.done = true;
    state.completed(self);
    state.completed.Clear();
    state.completion.Complete();
}

void AssetHandle::Release() const {
    if (!*this) return;
    // This copy keeps the state alive if clearing the handlers drops the last handle.
    auto state = _state;
    state->released = true;
    state->asset = nullptr;
    state->completed.Clear();
    state->completion.Cancel();
}

Task<> AssetHandle::CompleteAfter(std::weak_ptr<State> load, std::vector<AnyTask> tasks) {
    // Even without other tasks the load does not end in the frame that asked for it.
    tasks.push_back(Wait::NextFrame());
    auto waited = co_await Quiet(Wait::All(tasks));
    // If all handles are gone this one is empty, and both calls below do nothing.
    AssetHandle handle(load.lock());
    waited.Cancelled ? handle.Release() : handle.CompleteNow();
}

} // namespace Engine
