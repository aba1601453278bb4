#pragma once
#include "engine/tasks/Cancellation.h"
#include "engine/ui/text/Font.h"
#include "foundation/FoundationModule.h"

// Installs the fonts and emoji of the common package for all texts. A game loads them once its packages are ready,
// and clears them when it closes. What is missing is logged and left out; a missing package raises an Error.
namespace AOT::TextFontFallbackLoader {

// Loads the medium and the heavy font, and makes those that "FallbackFontConfig" lists, one address to the line, the
// fallback fonts. Cancelling is logged, and ends it normally with what it has so far.
Task<> LoadAndSetGlobalFallbackFonts(CancellationToken token = {});
// Makes the emoji sheet the only fallback of the default sprite asset, inside the call: there is no wait to cancel.
Task<> LoadAndSetDefaultSpriteAsset(CancellationToken token = {});

// As they were loaded; absent before that and after Clear.
Held<Font> LoadMediumFont();
Held<Font> HeavyFont();

// Takes all of it out again, and unloads the common package's assets.
void Clear();

} // namespace AOT::TextFontFallbackLoader
