#pragma once
#include "engine/core/Error.h"
#include "engine/core/Event.h"
#include "engine/core/Fields.h"

namespace Engine {

enum class Report { Changes, EverySet };

// A value that tells its subscribers when it is set, inside the setter. A const Property& is the read-only view.
template <class T> class Property {
    using Handler = std::function<void(const T&)>;

public:
    Property() = default;
    explicit Property(T initial, Report report = Report::Changes) : _value(std::move(initial)), _report(report) {}
    // For records that hold one. Only the value travels: subscribers stay where they are, and assigning sets.
    Property(Property&& other) : Property(other._value, other._report) {}
    Property& operator=(Property&& other) {
        Set(other._value);
        return *this;
    }

    const T& Value() const { return _value; }

    // Stores first, then reports. A set from within a subscriber ends the outer round: nobody sees an old value last.
    void Set(T value) {
        if constexpr (std::equality_comparable<T>) {
            if (_report == Report::Changes && value == _value) return;
        }
        _value = std::move(value);
        Notify();
    }

    // Reports the present value, changed or not.
    void Notify() { _changed(T(_value), ++_round); }

    // Calls at once with the present value, then as SubscribeChanges does.
    Subscription Subscribe(Handler handler) const {
        Subscription subscription;
        Subscribe(subscription, std::move(handler));
        return subscription;
    }

    // Subscribes, and fills `into` before the first call, so that the handler can end it.
    void Subscribe(Subscription& into, Handler handler) const {
        auto shared = std::make_shared<Handler>(std::move(handler));
        into = SubscribeChanges([shared](const T& value) { (*shared)(value); });
        Guard([&] { (*shared)(T(_value)); });
    }

    Subscription SubscribeChanges(Handler handler) const {
        return _changed.Subscribe([this, handler = std::move(handler)](const T& value, unsigned round) {
            if (round == _round) handler(value);
        });
    }

    // Ends every subscription; the value stays.
    void Dispose() { _changed.Clear(); }

    // In JSON it is {"Value": x}.
    FIELDS((_value, "Value"))

private:
    T _value{};
    Report _report = Report::Changes;
    unsigned _round = 0;
    Event<const T&, unsigned> _changed;
};

} // namespace Engine
