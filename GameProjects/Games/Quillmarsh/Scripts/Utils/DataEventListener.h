#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Event.h"
#include "foundation/Common/Singleton.h"
#include <any>
#include <map>
#include <typeindex>

namespace Quillmarsh {

// The base of all that travels on the bus. Nothing sets the id: records are told apart by their class.
struct IEventListenerData {
    int ID = 0;
};

// The bus over which rules and screens tell each other of changes. Its records are in Data/GameEvents.h and
// FightLogic/Defines/LyricsEventDefines.h. The game's close empties it.
//     Keep(DataEventListener::Hander()->Register<ItemOwnerCountData>([this](auto& item) { Show(item.count); }));
//     DataEventListener::Hander()->Sender(ItemOwnerCountData{.count = 2, .itemType = ItemTypeEnum::Broom});
class DataEventListener : public Singleton<DataEventListener> {
public:
    static DataEventListener* Hander() { return Instance(); }

    template <std::derived_from<IEventListenerData> T> Subscription Register(std::function<void(const T&)> handler) {
        return _events[typeid(T)].Subscribe(
            [handler = std::move(handler)](const std::any& record) { handler(std::any_cast<const T&>(record)); });
    }
    // Ends all of the class's handlers.
    template <class T> void UnRegister() { _events.erase(typeid(T)); }

    // Keeps it as the latest of its class, and calls the handlers in their order inside this call.
    template <std::derived_from<IEventListenerData> T> void Sender(T record) { Send(std::move(record)); }
    // Sends the latest again, to all handlers, if there is one.
    template <class T> void Get() {
        if (auto* latest = Latest<T>()) Sender(*latest);
    }
    // Null when none was sent. It lasts until the next.
    template <class T> const T* Latest() const {
        auto found = _data.find(typeid(T));
        return found == _data.end() ? nullptr : std::any_cast<T>(&found->second);
    }
    // Drops the latest, so that it is not acted on twice.
    template <class T> void Drop() { _data.erase(typeid(T)); }

    // Forgets all handlers and records.
    void Dispose();

private:
    void OnDestroy() override { Dispose(); }
    void Send(const std::any& record);

    std::map<std::type_index, Event<const std::any&>> _events;
    std::map<std::type_index, std::any> _data;
};

} // namespace Quillmarsh
