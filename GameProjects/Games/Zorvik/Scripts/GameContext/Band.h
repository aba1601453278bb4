#pragma once
#include "GameProjects/GameLauncher/Common/GameScope.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "foundation/Lang/Languages.h"

namespace Zorvik {

// The running game, from anywhere: Band::Model<ShopModel>(), Band::Service<T>(), Band::Command<T>(), Band::Token().
struct Band : GameScope<Band> {
    static Held<BaseContext> Context();
    // The user of this device.
    static int64_t UserId();

    // The game's text of that key. The arguments, texts or numbers, fill its square brackets in their order.
    // A layout says with="LanguageText" lang-key="012".
    template <class... A> static std::string Text(const std::string& key, const A&... arguments) {
        return Languages::Instance()->Evalute(key, arguments...);
    }
    // Takes words, not a key.
    static void Toast(std::string text);
};

} // namespace Zorvik
