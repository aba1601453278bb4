/*
 * Looks up sprites by name or by the character they stand for, and scales them to ems. Both public
 * lookups share Find, which goes through the asset's own entries before its fallbacks.
 */
#include "engine/ui/text/SpriteAsset.h"
#include <algorithm>

namespace Engine {

namespace {

// Assets may name each other as fallbacks.
constexpr int MaxFallbackDepth = 4;

} // namespace

std::optional<SpriteAsset::Glyph> SpriteAsset::FindName(std::string_view name) const {
    return Find([&](const Entry& entry) { return (entry.name.empty() ? entry.sprite->Name() : entry.name) == name; });
}

std::optional<SpriteAsset::Glyph> SpriteAsset::FindCharacter(std::string_view character) const {
    return Find([&](const Entry& entry) { return entry.character == character; });
}

// The chain ends at depth 4, so assets that name each other cannot recurse for ever. Entries
// without a sprite are skipped.
std::optional<SpriteAsset::Glyph> SpriteAsset::Find(const std::function<bool(const Entry&)>& fits, int depth) const {
    auto found = std::ranges::find_if(Entries, [&](const Entry& entry) { return entry.sprite && fits(entry); });
    if (found != Entries.end()) {
        float em = 0;
        // Measured over all entries, not just the match: beside a sprite 64 high, one of 32 is set
        // half an em high.
        for (auto& entry : Entries) em = std::max(em, entry.sprite ? entry.sprite->Size().y : 0);
        Vec2 size = found->sprite->Size() / em;
        return Glyph{found->sprite, size, size.x + Spacing};
    }
    for (auto& fallback : Fallbacks)
        if (auto glyph = fallback && depth < MaxFallbackDepth ? fallback->Find(fits, depth + 1) : std::nullopt)
            return glyph;
    return std::nullopt;
}

} // namespace Engine
