#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "foundation/FoundationModule.h"

namespace AOT::Common {

// A component that a scene has once. It is only looked up, never made.
template <class T> class MonoSingletonInScene : public Component {
public:
    // The first active one in the loaded scenes; absent when there is none.
    static Ref<T> Instance() {
        if (!_instance) _instance = Scenes::Find<T>();
        return _instance;
    }

protected:
    static inline Ref<T> _instance;
};

} // namespace AOT::Common
