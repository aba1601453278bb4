#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Enum.h"

namespace Tovrin {

// What a sprite can play. Its code and a member's name make the address of the figure: "TKL_idle".
ENUM(EElfAnimationType, none, _idle, _walk, _trycast, _selected_skill, _castfail, _hitted, _correct_victory,
     _wrong_fail, _attack)

} // namespace Tovrin
