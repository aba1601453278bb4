/*
 * Keeps components in lists by the hook they wait for and walks a list at its stage of the frame.
 * A component joins Starting first; once its turn comes it is retired from there and joins the
 * other three. Each component stores its index in every list, so leaving needs no search: it
 * blanks the entry, and the next walk closes the gaps.
 */
#include "engine/scene/Updates.h"
#include "engine/tasks/Frame.h"

namespace Engine {

void Updates::Join(Component& component) {
    if (component._places[Starting] != Retired) return Enlist(component, Starting);
    for (List list : {Fixed, Normal, Late}) Enlist(component, list);
}

void Updates::Leave(Component& component) {
    // Only real indexes are reset: a Retired mark has to survive switching off and on.
    for (List list : {Starting, Fixed, Normal, Late})
        if (component._places[list] >= 0) Remove(component, list, Off);
}

void Updates::Retire(Component& component, List list) { Remove(component, list, Retired); }

void Updates::Enlist(Component& component, List list) {
    // Refuses both those already listed and those retired.
    if (component._places[list] != Off) return;
    auto& all = Lists()[list].all;
    component._places[list] = int(all.size());
    all.push_back(&component);
}

void Updates::Remove(Component& component, List list, int mark) {
    // The mark is stored even for a component that is on no list, so retiring also bars it from
    // joining later.
    int index = std::exchange(component._places[list], mark);
    if (index < 0) return;
    Lists()[list].all[index] = nullptr;
    ++Lists()[list].gaps;
}

void Updates::CloseGaps(List list) {
    auto& [all, gaps] = Lists()[list];
    if (std::exchange(gaps, 0) == 0) return;
    std::erase(all, nullptr);
    // Entries behind a gap have moved up: in A, null, C the index of C goes from 2 to 1.
    for (size_t i = 0; i < all.size(); ++i) all[i]->_places[list] = int(i);
}

// Those who join during the walk wait for the next one.
template <class Call> void Updates::Walk(List list, Call call) {
    CloseGaps(list);
    auto& all = Lists()[list].all;
    // By index, because a hook that lets others join may make the vector reallocate.
    for (size_t i = 0, count = all.size(); i < count; ++i)
        if (auto* component = all[i]) Guard([&] { call(*component); });
}

void Updates::StartAndUpdate() {
    Walk(Starting, [](Component& component) {
        // Retiring first makes Join choose the three other lists. Both come before Start, so a
        // Start that switches its component off takes it off them again. The walk below then gives
        // the newly started their first Update in the same frame.
        Retire(component, Starting);
        Join(component);
        component.Start();
    });
    Walk(Normal, [](Component& component) { component.Update(); });
    // No fixed step comes while time stands still, and its list must not grow meanwhile.
    CloseGaps(Fixed);
}

std::array<Updates::Members, 4>& Updates::Lists() {
    // Made on first use, which also subscribes the walks once. The lists are never freed, so
    // components destroyed at exit can still leave them.
    static auto& lists = *[] {
        frame.At(Stage::Fixed).Subscribe([] { Walk(Fixed, [](Component& c) { c.FixedUpdate(); }); }).Detach();
        frame.At(Stage::Update).Subscribe(StartAndUpdate).Detach();
        frame.At(Stage::LateUpdate).Subscribe([] { Walk(Late, [](Component& c) { c.LateUpdate(); }); }).Detach();
        return new std::array<Members, 4>;
    }();
    return lists;
}

} // namespace Engine
