#pragma once
#include "engine/interop/HostProxy.h"
#include "kit/bridge/BridgeModule.h"
#include <utility>

namespace Kesto::Kit::AppBridge {

// What the host asks the person for us: a permission, a panel, whom to share with. The person may never answer, and so
// may ask for it again. The newer question then replaces the older one, which ends as if the host had let go of it.
class HostQuestion {
public:
    // Before the host is called.
    void Ask(const std::shared_ptr<HostProxy>& callback) {
        Withdraw();
        _callback = callback;
    }
    void Withdraw() {
        if (auto former = std::exchange(_callback, {}).lock()) former->Disconnect();
    }

private:
    std::weak_ptr<HostProxy> _callback;
};

} // namespace Kesto::Kit::AppBridge
