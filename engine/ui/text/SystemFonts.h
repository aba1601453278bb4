#pragma once
#include "engine/ui/text/Typeface.h"

// The fonts that come with the system, opened on first use. One that is missing or damaged is logged once and is null.
// A face lasts until TextSettings next change.
namespace Engine::SystemFonts {

// With the forms of TextSettings' language. The regular face stands in for a missing bold one.
Typeface* Sans(bool bold);
Typeface* Emoji();
// For what those lack: the best of all installed fonts that has every one of the code points, or null. The first call
// reads the system's list of fonts.
Typeface* Covering(std::u32string_view codes, bool bold);

// The path of an installed font file; raises an Error when there is none of this name.
std::string FindFile(std::string_view name);
// Where they are looked for, with all subfolders; none for the system's usual places, where alone Covering looks.
void SetFolders(std::vector<std::string> folders);

} // namespace Engine::SystemFonts
