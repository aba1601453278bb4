#pragma once
#include "engine/scene/Component.h"

namespace Engine {

// The lists of the components whose per-frame hooks the frame calls. Inactive ones are on none.
class Updates {
public:
    enum List { Starting, Fixed, Normal, Late };

    static void Join(Component& component);
    static void Leave(Component& component);
    // Takes it off one list for good.
    static void Retire(Component& component, List list);

private:
    // In place of a component's index.
    static constexpr int Off = -1, Retired = -2;

    struct Members {
        // Null where one has left: the gaps are closed before the next walk.
        std::vector<Component*> all;
        size_t gaps = 0;
    };

    static std::array<Members, 4>& Lists();
    static void Enlist(Component& component, List list);
    static void Remove(Component& component, List list, int mark);
    static void CloseGaps(List list);
    template <class Call> static void Walk(List list, Call call);
    static void StartAndUpdate();
};

} // namespace Engine
