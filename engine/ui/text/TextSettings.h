#pragma once
#include "engine/core/Event.h"
#include "engine/ui/text/Font.h"
#include "engine/ui/text/SpriteAsset.h"

// What all texts share. Each change shows on all of them by itself, and is forgotten when the frame shuts down.
namespace Engine::TextSettings {

// "zh" at first, "zh-tw", "zh-hk", "ja", "ko" or "en": the same character is written differently from region to region.
const std::string& Language();
void SetLanguage(std::string code);

// Asked in order for the characters that a text's own font lacks.
const std::vector<Held<Font>>& FallbackFonts();
void SetFallbackFonts(std::vector<Held<Font>> fonts);

// Asked for sprite tags after a text's own sprites, and for emoji before the system's. Never absent; empty at first.
const Held<SpriteAsset>& DefaultSpriteAsset();
// Replaces that asset's fallbacks.
void SetFallbackSpriteAssets(std::vector<Held<SpriteAsset>> assets);

// Has every text choose its glyphs again.
void Refresh();
// For texts: the version grows with each Refresh, which then raises the event.
int Version();
const Event<>& Changed();

} // namespace Engine::TextSettings
