#pragma once
#include "engine/core/Subscription.h"
#include "engine/interop/HostMethods.h"
#include <atomic>

namespace Engine {

// An interface of the host, implemented here:
//     auto proxy = HostProxy::Create("com.example.IListener");
//     proxy->On("onProgress", [this](std::string name, int64_t bytes) { ... });
//     HostClass("com.example.Loader").Call("start", proxy);
// The host keeps it for as long as it likes and calls it from any thread. Handlers run on the main thread, and what
// they captured is let go there. An owner whose handlers capture `this` calls Disconnect before it goes.
class HostProxy : public std::enable_shared_from_this<HostProxy> {
public:
    static std::shared_ptr<HostProxy> Create(std::string interface);

    const std::string& InterfaceName() const { return _interface; }

    // On(name, function) or On(name, object, &Class::Member). Handlers return nothing; their parameters are bool,
    // int, int64_t, float, std::string (empty for null) or std::optional<std::string>.
    template <class... H> void On(std::string_view method, H... handler) {
        _handlers.Add(method, std::move(handler)...);
    }
    // Drops the handlers: calls that are on their way, and later ones, do nothing. Safe inside a handler.
    void Disconnect();
    // For a callback that the host may keep for ever without an answer. Whoever waits for a source that only handlers
    // hold wakes then as when the host lets go of the callback. See Patience for what counts as a second.
    void DisconnectAfter(int seconds);
    // Calls that the host makes while it is deaf are dropped where they are made, and so never arrive late.
    void SetDeaf(bool deaf) { _deaf = deaf; }

    // The host's side, for any thread. The handler runs at once on the main thread, else with the posted work, in
    // order. A method without a handler does nothing; wrong argument types and a handler's error are logged.
    void Invoke(std::string method, HostValues arguments = {});

private:
    explicit HostProxy(std::string interface) : _interface(std::move(interface)) {}

    const std::string _interface;
    HostMethods _handlers;
    Subscription _life;
    std::atomic<bool> _deaf = false;
};

} // namespace Engine
