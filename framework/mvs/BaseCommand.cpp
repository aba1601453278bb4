/*
 * Cleans up a command, kept alive while its context forgets its class.
 */
#include "framework/mvs/BaseCommand.h"

namespace Orbel::Kit::MVS {

void CoreCommand::Dispose() {
    auto self = Self();
    OnDispose();
    if (Context()) Context()->RemoveUnique(*this);
}

} // namespace Orbel::Kit::MVS
