#pragma once
#include "engine/core/Subscription.h"
#include "engine/io/Random.h"
#include "standins/StandInsModule.h"
#include <map>

namespace StandIns {

// What goes wrong with an answer or a message on its way. The members combine.
struct DeliveryFault {
    // By the frame's real time.
    double lateSeconds = 0;
    // Kept back until it is released: with no release, the sender is silent and the receiver's callback stays alive.
    bool held = false;
    bool dropped = false;
    // It arrives so many times more.
    int repeats = 0;
    // Its texts lose their second half.
    bool damaged = false;
};

// The way on which things that have a name travel, and on which a test can make them late, lost, doubled or mixed up.
class Deliveries {
public:
    static constexpr int Always = -1;

    Deliveries() = default;
    Deliveries(const Deliveries&) = delete;

    // The next `times` deliveries of this name, or of any for "*", meet the fault. The one injected last counts.
    void Inject(std::string name, DeliveryFault fault, int times = Always);
    void ClearFaults() { _faults.clear(); }
    // What happens to a delivery that meets no injected fault, by its first name.
    std::function<DeliveryFault(std::string_view name)> whim;

    int HeldCount() const { return _held.size(); }
    void ReleaseHeld();
    void ReleaseHeldReversed();
    void ReleaseHeldShuffled(Random& random);

    // Without a fault, `arrive` runs inside this call. A fault for any of the names counts.
    void Send(std::initializer_list<std::string_view> names, std::function<void(bool damaged)> arrive);

private:
    struct Injected {
        std::string name;
        DeliveryFault fault;
        int times;
    };

    DeliveryFault TakeFault(std::initializer_list<std::string_view> names);
    void Delay(double seconds, std::function<void()> arrive);

    std::vector<Injected> _faults;
    std::vector<std::function<void()>> _held;
    std::map<int, Subscription> _late;
    int _lastLate = 0;
};

// What a damaged text looks like.
std::string Damage(const std::string& text);

} // namespace StandIns
