#include "foundation/Lang/LanguageBehaviour.h"
#include "foundation/Lang/Languages.h"

namespace AOT::Lang {

void LanguageBehaviour::OnEnable() {
    if (_langKey.empty()) return;
    _following = Languages::Instance()->Subscribe([this](const std::string& language) {
        // Until the frame's end it still listens, but what it would change is gone.
        if (!IsDestroyed()) OnLanguageChanged(language);
    });
}

void LanguageBehaviour::Apply() { OnLanguageChanged(Languages::Instance()->CurLang()); }

} // namespace AOT::Lang
