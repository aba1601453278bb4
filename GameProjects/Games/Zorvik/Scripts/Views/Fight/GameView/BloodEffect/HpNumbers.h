#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "kits/extensions/ShowNumberUtils.h"
#include <algorithm>

namespace Zorvik {

// HP and damage as the fight writes them.
inline std::string HpNumber(int64_t hp) { return Kesto::Kit::Tools::ShowNumberUtils::ShowNumFormat2(double(hp)); }

// In 0..1; 0 of a whole that is nothing.
inline float HpShare(int64_t hp, int64_t whole) {
    return whole > 0 ? float(std::clamp(double(hp) / double(whole), 0.0, 1.0)) : 0;
}

} // namespace Zorvik
