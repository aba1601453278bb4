/*
 * Picks the text for a language code, by default the current one. Codes must match exactly; an
 * unlisted or empty code gets cn.
 */
#include "kits/data/LanguageTextTip.h"
#include "foundation/Lang/Languages.h"

namespace Kesto::Kit::DataStruct {

std::string LanguageTextTip::GetTip() const { return GetTip(AOT::Languages::Instance()->CurLang()); }

std::string LanguageTextTip::GetTip(std::string_view language) const {
    if (language == "zh-tw") return tw;
    if (language == "zh-hk") return hk;
    if (language == "en") return en;
    if (language == "ko") return kr;
    return cn;
}

} // namespace Kesto::Kit::DataStruct
