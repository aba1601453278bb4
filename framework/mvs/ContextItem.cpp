/*
 * Ties an item to its context for one run. The link is weak, so an item never keeps its context
 * alive and look-ups must allow for none.
 */
#include "framework/mvs/ContextItem.h"
#include "framework/mvs/BaseContext.h"

namespace Orbel::Kit::MVS {

std::optional<CancellationSource> ContextItem::Cancellation() const {
    auto context = Context();
    return context ? context->Cancellation() : std::nullopt;
}

CancellationToken ContextItem::Token() const {
    auto context = Context();
    return context ? context->Token() : CancellationToken();
}

void ContextItem::StartIn(BaseContext& context) {
    _context = context.Weak();
    OnStart();
}

void ContextItem::End() {
    // Runs when End is left, even by an exception.
    Subscription letGo([this] { _kept.Dispose(); });
    OnDestroy();
    _context.reset();
}

} // namespace Orbel::Kit::MVS
