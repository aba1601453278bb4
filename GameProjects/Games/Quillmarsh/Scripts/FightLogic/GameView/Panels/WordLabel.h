#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// Writes a word on a tile or a slot: a character large, a word in letters smaller and narrower, so that long ones need
// not shrink much.
void ShowWord(Ref<Text> label, const std::string& word);

} // namespace Quillmarsh
