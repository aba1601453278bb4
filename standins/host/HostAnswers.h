#pragma once
#include "engine/interop/HostProxy.h"
#include "standins/Deliveries.h"

namespace StandIns {

// The way from the host to the game's callbacks and listeners. Faults are injected by the name of the game's call
// ("request", "joinRoom") or of the method that answers it ("onAudioComplete", "onBackPressed").
class HostAnswers : public Deliveries {
public:
    HostAnswers();

    // Normally the callbacks are called from another thread, just before the frame carries out its posted work: so
    // every run is the same. At once means on the main thread, inside the call where the answer is known by then.
    void SetAtOnce(bool atOnce) { _atOnce = atOnce; }

    // `call` names what is being answered, if anything. Does nothing without a proxy.
    void Answer(std::string_view call, const std::shared_ptr<HostProxy>& proxy, std::string method,
                HostValues arguments = {});

private:
    struct Waiting {
        std::shared_ptr<HostProxy> proxy;
        std::string method;
        HostValues arguments;
    };

    void CallFromAnotherThread();

    std::vector<Waiting> _waiting;
    bool _atOnce = false;
    Subscription _eachFrame;
};

} // namespace StandIns
