#pragma once
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "engine/ui/text/Text.h"
#include "foundation/Lang/LanguageBehaviour.h"

namespace GameLauncher {

// As LanguageText, for the texts that all games share: <Text with="CommonLanguageText" lang-key="10018"/>.
class CommonLanguageText : public LanguageBehaviour {
    void OnLanguageChanged(const std::string& language) override {
        Get<Text>()->SetText(CommonLanguages::Get(LangKey(), language));
    }
};

} // namespace GameLauncher
