#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include <cstdint>

namespace Quillmarsh {

// Pays a passed level's acorns, and as much of its energy as there is room for. It saves nothing, and sends no
// RefreshEconomyEvent.
void CreditLevelReward(int64_t acorns, int64_t energy);

} // namespace Quillmarsh
