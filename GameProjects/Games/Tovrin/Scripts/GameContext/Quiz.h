#pragma once
#include "GameProjects/GameLauncher/Common/GameScope.h"
#include "GameProjects/Games/Tovrin/Scripts/TovrinModule.h"
#include "foundation/Lang/Languages.h"

namespace Tovrin {

// The running game, from anywhere: Quiz::Model<MatchModel>(), Quiz::Service<T>(), Quiz::Command<T>(), Quiz::Token().
struct Quiz : GameScope<Quiz> {
    static Held<BaseContext> Context();
    // The user of this device.
    static int64_t UserId();

    // The game's text of that id. The arguments, texts or numbers, fill its square brackets in their order.
    // A layout says with="LanguageText" lang-key="12".
    template <class... A> static std::string Text(int languageId, const A&... arguments) {
        return Languages::Instance()->Evalute(std::to_string(languageId), arguments...);
    }
    static void Toast(int languageId) { Toast(Text(languageId)); }
    static void Toast(std::string text);
};

} // namespace Tovrin
