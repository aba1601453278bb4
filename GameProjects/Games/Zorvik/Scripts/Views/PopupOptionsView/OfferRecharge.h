#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/tasks/Task.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Says, in the server's words, that the player has too few diamonds, and leads to the host's recharge page.
Task<> OfferRecharge(std::string refusal, Held<BaseMediator> parent);

} // namespace Zorvik
