/*
 * Waits for a played particle effect to end; the test for a live reference comes first, since the
 * effect can be destroyed meanwhile.
 */
#include "kits/extensions/TaskExtension.h"
#include "engine/tasks/Wait.h"

namespace Kesto::Kit::Extension {

Task<bool> TaskExtension::ToTask(Ref<ParticleSystem> effect, CancellationToken token) {
    if (!effect) co_return false;
    effect->Play();
    auto over = [effect] { return !effect || !effect->Owner()->ActiveSelf() || !effect->IsAlive(); };
    co_return (co_await Quiet(Wait::Until(over, token))).Cancelled;
}

} // namespace Kesto::Kit::Extension
