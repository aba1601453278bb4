/*
 * Carries calls from the host's threads to handlers on the main thread. A posted call holds a
 * reference to the proxy and looks its handler up only when it runs, so Disconnect also silences
 * calls already under way.
 */
#include "engine/interop/HostProxy.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/Patience.h"
#include <utility>

namespace Engine {

std::shared_ptr<HostProxy> HostProxy::Create(std::string interface) {
    // The last reference may go on any thread, so the proxy is handed to main-thread work that
    // destroys it.
    auto deleteOnMainThread = [](HostProxy* proxy) { MainThread::Run([last = std::unique_ptr<HostProxy>(proxy)] {}); };
    return {new HostProxy(std::move(interface)), deleteOnMainThread};
}

void HostProxy::Disconnect() {
    _life.Dispose();
    // The table is already empty when the old handlers are destroyed, so a capture whose
    // destructor calls back finds none.
    std::exchange(_handlers, {});
}

void HostProxy::DisconnectAfter(int seconds) {
    _life = Patience(seconds, [weak = weak_from_this()] {
        if (auto self = weak.lock()) self->Disconnect();
    });
}

void HostProxy::Invoke(std::string method, HostValues arguments) {
    if (_deaf) return;
    MainThread::Run([self = shared_from_this(), method = std::move(method), arguments = std::move(arguments)] {
        if (!self->_handlers.Has(method)) return;
        Guard([&] { self->_handlers.Call(self->_interface, method, arguments, HostTypeName<void>()); });
    });
}

} // namespace Engine
