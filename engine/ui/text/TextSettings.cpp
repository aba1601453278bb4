/*
 * Holds the settings that all texts share, in one State made on first use. Setters change a value
 * and call Refresh, which raises the version and then the event. Enabled texts follow the event;
 * others compare the version when they are next used.
 */
#include "engine/ui/text/TextSettings.h"
#include "engine/tasks/Frame.h"

namespace Engine::TextSettings {

namespace {

// Kept apart from State so that a reset can replace them all at once, while the version goes on
// counting and subscriptions stay.
struct Values {
    std::string language = "zh";
    std::vector<Held<Font>> fallbackFonts;
    Held<SpriteAsset> defaultSprites = std::make_shared<SpriteAsset>();
};

struct State : Values {
    int version = 0;
    Event<> changed;
    Subscription reset = frame.At(Stage::Reset).Subscribe([this] {
        static_cast<Values&>(*this) = {};
        Refresh();
    });
};

State& Current() {
    // Never destroyed, so it can still be used while other statics are being destroyed at exit.
    static auto& state = *new State;
    return state;
}

} // namespace

const std::string& Language() { return Current().language; }

void SetLanguage(std::string code) {
    if (code == Language()) return;
    Current().language = std::move(code);
    Refresh();
}

const std::vector<Held<Font>>& FallbackFonts() { return Current().fallbackFonts; }

void SetFallbackFonts(std::vector<Held<Font>> fonts) {
    std::erase(fonts, nullptr);
    Current().fallbackFonts = std::move(fonts);
    Refresh();
}

const Held<SpriteAsset>& DefaultSpriteAsset() { return Current().defaultSprites; }

void SetFallbackSpriteAssets(std::vector<Held<SpriteAsset>> assets) {
    DefaultSpriteAsset()->Fallbacks = std::move(assets);
    Refresh();
}

void Refresh() {
    // Comes before the event, so that a subscriber already reads the new version.
    ++Current().version;
    Current().changed();
}

int Version() { return Current().version; }

const Event<>& Changed() { return Current().changed; }

} // namespace Engine::TextSettings
