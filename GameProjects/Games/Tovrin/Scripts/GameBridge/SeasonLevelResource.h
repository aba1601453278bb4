#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "kits/data/LanguageTextTip.h"

namespace Tovrin {

// What the host knows of one level of the season's ranks.
struct SeasonLevelResource {
    int level_id = 0;
    // The tier, "bronze" to "challenger", within which `small_level` counts down to 1.
    std::string level;
    int small_level = 0;
    LanguageTextTip name;
    std::string icon, bg, preview, effect;
    FIELDS(level_id, level, small_level, name, icon, bg, preview, effect)
};

// A season's level as its authors write it, with the name in one language.
struct SeasonLevelResourceEditor {
    int level_id = 0;
    std::string level;
    int small_level = 0;
    std::string name, icon, bg, preview, effect;
    FIELDS(level_id, level, small_level, name, icon, bg, preview, effect)
};

} // namespace Tovrin
