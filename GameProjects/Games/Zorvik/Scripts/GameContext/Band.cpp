#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "framework/mvs/Contexts.h"

namespace Zorvik {

Held<BaseContext> Band::Context() { return Contexts::Get<ZorvikContext>(); }

} // namespace Zorvik
