#pragma once
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"
#include "engine/scene/Transform.h"

namespace Quillmarsh {

// Has the level's screen draw the marker's line, or take it away.
struct MarkPenEvent : IEventListenerData {
    bool isClear = false;
    // The seconds that the drawing takes.
    float dura = 0;
    // In the world.
    std::vector<Vec3> path;
};

} // namespace Quillmarsh
