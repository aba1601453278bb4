/*
 * Gathers this module's types in one list, built at the first call and handed out by reference
 * afterwards.
 */
#include "engine/motion/MotionTypes.h"
#include "engine/motion/TweenAnimation.h"
#include "engine/motion/animator/Animator.h"
#include "engine/motion/skeleton/SkeletonGraphic.h"

namespace Engine {

const TypeList& MotionTypes() {
    static const TypeList types{
        Types<TweenAnimation, Animator, SkeletonGraphic>(),
    };
    return types;
}

} // namespace Engine
