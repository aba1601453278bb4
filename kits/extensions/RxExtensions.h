#pragma once
#include "engine/motion/Tween.h"
#include "kits/KitsModule.h"

namespace Kesto::Kit::Extension {

// Work that each subscription sets going, and that signals once when it is done. Ending the subscription stops it.
struct Observable {
    std::function<Subscription(std::function<void()> done)> Subscribe;
};

namespace RxExtensions {

// Subscribing takes over the tween's completion callback and plays it; ending the subscription sooner kills it.
Observable TweenOnCompleteAsObservable(Tween tween);

} // namespace RxExtensions

} // namespace Kesto::Kit::Extension
