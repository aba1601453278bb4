#pragma once
#include "VoskarApp/Scripts/VoskarModule.h"
#include "engine/core/Fields.h"
#include <string>
#include <vector>

// The host's commands and the viewer's reports as records. The calls themselves pass these values as plain arguments.
namespace Voskar {

struct InitJson {
    std::vector<std::string> elements, animators;
    FIELDS(elements, animators)
};

struct ColorJson {
    std::string elementName;
    float r = 0, g = 0, b = 0, a = 1;
    FIELDS(elementName, r, g, b, a)
};

struct PlayAnimatorJson {
    std::string animatorName;
    bool keepLastFrame = false;
    std::string callbackId;
    FIELDS(animatorName, keepLastFrame, callbackId)
};

struct RotateToJson {
    float rx = 0, ry = 0, degreePerMilliseconds = 0;
    std::string callbackId;
    FIELDS(rx, ry, degreePerMilliseconds, callbackId)
};

struct ProvideModelRotateXYJson {
    float rx = 0, ry = 0;
    FIELDS(rx, ry)
};

} // namespace Voskar
