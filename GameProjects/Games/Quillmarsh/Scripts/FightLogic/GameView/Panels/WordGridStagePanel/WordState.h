#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Enum.h"

namespace Quillmarsh {

// Tip: beside the drag's end. WordUnSelected: its drag was refused. A cleared line's last tile is Destroy, and its
// others are Destroy_1.
ENUM(WordState, None, Normal, Tip, Selected, Destroy, Tip_Magnifier, WordUnSelected, Destroy_1)

} // namespace Quillmarsh
