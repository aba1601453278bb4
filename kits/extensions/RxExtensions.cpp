/*
 * Wraps a tween as an Observable whose completion and cancellation share one slot, so that an
 * emptied slot tells the other side there is nothing left to do.
 */
#include "kits/extensions/RxExtensions.h"
#include "engine/core/Slot.h"

namespace Kesto::Kit::Extension {

Observable RxExtensions::TweenOnCompleteAsObservable(Tween tween) {
    return {[tween](std::function<void()> done) {
        auto pending = std::make_shared<Slot<>>();
        *pending = [done = std::move(done)] {
            if (done) done();
        };
        tween.OnComplete([pending] { pending->CallOnce(); }).Play();
        return Subscription([tween, pending] {
            if (!*pending) return;
            pending->Clear();
            tween.Kill();
        });
    }};
}

} // namespace Kesto::Kit::Extension
