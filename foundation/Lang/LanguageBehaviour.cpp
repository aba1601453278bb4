#include "foundation/Lang/LanguageBehaviour.h"
#include "foundation/Lang/Languages.h"

namespace AOT::Lang {

void LanguageBehaviour::OnEnable() {
    if (_langKey.empty()) return;
    _following = Languages::Instance()->Subscribe([this](const std::string& language) { OnLanguageChanged(language); });
}

void LanguageBehaviour::Apply() { OnLanguageChanged(Languages::Instance()->CurLang()); }

} // namespace AOT::Lang
