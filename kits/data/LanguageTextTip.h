#pragma once
#include "engine/core/Fields.h"
#include <string>
#include <string_view>

namespace Kesto::Kit::DataStruct {

// One text in each language that the servers translate into.
struct LanguageTextTip {
    std::string cn, en, tw, hk, kr;
    FIELDS(cn, en, tw, hk, kr)

    // In the current language, or in the one with this code. Simplified Chinese stands in for any other.
    std::string GetTip() const;
    std::string GetTip(std::string_view language) const;
};

} // namespace Kesto::Kit::DataStruct
