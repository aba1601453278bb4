/*
 * Keeps the handlers of an event so that they may change the list while it is being called.
 * Removal only empties an entry, and Sweep drops empty entries once no call is running. Calls hold
 * the state by a shared pointer and subscriptions by a weak one, so either may outlast the event.
 */
#include "engine/core/Event.h"
#include "engine/core/Error.h"
#include <algorithm>

namespace Engine::Detail {

struct HandlerList::State {
    struct Entry {
        uint64_t id;
        // Null once removed. Shared, so that a handler outlasts its own removal while it runs.
        std::shared_ptr<std::function<void(void*)>> handler;
    };

    std::vector<Entry> entries;
    uint64_t nextId = 0;
    size_t removed = 0;
    int calls = 0;

    void Remove(uint64_t id) {
        // Ids only grow and entries are appended, so the list is sorted by id and can be searched
        // by halves.
        auto entry = std::ranges::lower_bound(entries, id, {}, &Entry::id);
        if (entry == entries.end() || entry->id != id || !entry->handler) return;
        // What the handler captured is let go last: its destructors may come back here.
        auto handler = std::move(entry->handler);
        ++removed;
        Sweep();
    }

    void Sweep() {
        // Erasing during a call would shift the entries under its index. Otherwise it waits until
        // more than half are empty: of three entries, one removed stays, two are swept.
        if (calls > 0 || removed * 2 <= entries.size()) return;
        std::erase_if(entries, [](const Entry& entry) { return !entry.handler; });
        removed = 0;
    }
};

Subscription HandlerList::Add(std::function<void(void*)> handler) {
    if (!_state) _state = std::make_shared<State>();
    uint64_t id = _state->nextId++;
    _state->entries.push_back({id, std::make_shared<std::function<void(void*)>>(std::move(handler))});
    return Subscription([weak = std::weak_ptr(_state), id] {
        if (auto state = weak.lock()) state->Remove(id);
    });
}

void HandlerList::Call(void* arguments) const {
    auto state = _state;
    if (!state) return;
    ++state->calls;
    // The count is fixed first, so that added handlers wait; the size is read again because Clear
    // may empty the list meanwhile.
    for (size_t i = 0, count = state->entries.size(); i < count && i < state->entries.size(); ++i) {
        if (auto handler = state->entries[i].handler) Guard([&] { (*handler)(arguments); });
    }
    --state->calls;
    state->Sweep();
}

void HandlerList::Clear() {
    // The entries are moved out before they are destroyed, so a captured object's destructor finds
    // the list already empty.
    if (auto state = std::move(_state)) std::exchange(state->entries, {});
}

size_t HandlerList::Count() const { return _state ? _state->entries.size() - _state->removed : 0; }

} // namespace Engine::Detail
