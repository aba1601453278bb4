#pragma once
#include "engine/tasks/Cancellation.h"
#include <string>

namespace Zorvik {

class PropData;

// The uses in this fight over their limit, as "1/3".
std::string PropUsesText(const PropData& prop);
// When it cannot be used, this says which limit has been reached, or offers to buy one for as long as the token lasts.
bool CheckPropUsable(const PropData& prop, CancellationToken offer);

} // namespace Zorvik
