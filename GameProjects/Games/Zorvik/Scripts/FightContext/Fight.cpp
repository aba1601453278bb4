/*
 * Looks the fight's context up anew on each call, so no stale one is kept.
 */
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "framework/mvs/Contexts.h"

namespace Zorvik {

Held<BaseContext> Fight::Context() { return Orbel::Kit::MVS::Contexts::Get<ZorvikFightContext>(); }

} // namespace Zorvik
