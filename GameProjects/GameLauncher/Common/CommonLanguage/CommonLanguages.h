#pragma once
#include "GameLauncher/LauncherModule.h"
#include "foundation/Lang/Languages.h"

namespace GameLauncher {

// The texts that all games share, beside the running game's own in Languages: CommonLanguages::Get(ELanguageKey::…).
class CommonLanguages : public Languages {
public:
    static CommonLanguages* Instance() { return Singletons::GetSingleton<CommonLanguages>(); }

    // In that language, or in the current one. For a key without a text: the key if allowed, else empty.
    static std::string Get(const std::string& key, const std::optional<std::string>& language = {},
                           bool allowDefault = true) {
        return Instance()->InternalGet(key, language, allowDefault);
    }
};

} // namespace GameLauncher
