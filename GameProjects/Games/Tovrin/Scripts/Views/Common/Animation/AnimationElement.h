#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Enum.h"
#include "engine/scene/Component.h"

namespace Tovrin {

ENUM(ElementType, Image, ParticleEffect, SkeletonAnimation)

// One thing in a screen's staggered entrance: <phaseAElements target-object="Title" delay="0.2" move-distance="60"/>.
struct AnimationElement {
    ElementType elementType = ElementType::Image;
    // An element without one is skipped.
    Ref<SceneObject> targetObject;
    float delay = 0;
    // An image starts so far below its place, at so many per cent of its size.
    float moveDistance = 0, scaleFrom = 100;
    // Negative for the animator's own duration.
    float moveDuration = -1, scaleDuration = -1;
    // Without effect, as is its name.
    bool useCustomAnimation = false;
    std::string customAnimationName;
    // The seconds after which a particle effect starts again; not positive for the animator's own.
    float particleCycle = 2;

    FIELDS(elementType, targetObject, delay, moveDistance, scaleFrom, moveDuration, scaleDuration, useCustomAnimation,
           customAnimationName, particleCycle)
};

} // namespace Tovrin
