#pragma once
#include "foundation/Common/MonoSingleton.h"

namespace AOT::Common {

// Whose timer it is: a text, or an object (`this`). A Shared object is kept in memory while its timer lasts.
class TimerKey {
public:
    TimerKey(const char* name) : _name(name) {}
    TimerKey(std::string name) : _name(std::move(name)) {}
    TimerKey(const Shared* owner) : _owner(owner), _kept(owner->weak_from_this().lock()) {}
    TimerKey(const void* owner) : _owner(owner) {}

    bool operator==(const TimerKey& other) const { return _owner == other._owner && _name == other._name; }

private:
    std::string _name;
    const void* _owner = nullptr;
    std::shared_ptr<const Shared> _kept;
};

// Timers on the game clock, at most one for each owner, which run in the frame's Update.
class TimerManager : public MonoSingleton<TimerManager> {
public:
    // Does nothing when the owner has a timer. While its callback runs, a one-shot timer gives way to a new
    // one, so that this can start the next. A repeating one keeps to its schedule, and catches up on a long frame.
    // A callback that fails is logged and runs again in the next frame.
    static void Register(TimerKey owner, double delayTime, std::function<void()> callback,
                         bool isAutoUnRegister = true);
    // The callback is not called any more, not even in the pass that is under way.
    static void UnRegister(const TimerKey& owner);
    static void UnAllRegister();

private:
    void Update() override;
    void OnDestroy() override;
};

} // namespace AOT::Common
