#pragma once
#include "VoskarApp/Scripts/VoskarModule.h"
#include "engine/scene/Component.h"

namespace Voskar {

class TestUI : public Component {
public:
    // Only the host closes the viewer, so the scene keeps this key switched off.
    void OnClickBackBtn() {}
};

} // namespace Voskar
