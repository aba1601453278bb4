/*
 * Keeps the current language code and a sorted list of providers, and turns keys into texts.
 * InternalGet and GetWith both end in Find and differ in the language they ask for and in what
 * replaces a missing text. Fill puts arguments into a text by position.
 */
#include "foundation/Lang/Languages.h"
#include "engine/ui/text/ReadingOrder.h"
#include "engine/ui/text/TextSettings.h"
#include "foundation/Lang/StringEvalute.h"
#include "foundation/Log.h"
#include <algorithm>

namespace AOT::Lang {

bool Languages::SetLang(const std::string& code) {
    if (code.empty()) return false;
    // The text settings change first, so subscribers that set texts during Set already work under
    // the new language.
    TextSettings::SetLanguage(code);
    _language.Set(code);
    _curLanguage = ConvertLanguage(CurLang());
    return true;
}

Subscription Languages::Subscribe(std::function<void(const std::string&)> handler) const {
    return _language.Subscribe(std::move(handler));
}

void Languages::AddProvider(std::shared_ptr<ILangProvider> provider) {
    if (!provider) return;
    // The upper bound lies behind equal orders, so providers of one order are asked in the order
    // they were added: a new 5 goes last into 1, 5.
    auto place = std::ranges::upper_bound(_providers, provider->SortingOrder(), {}, &ILangProvider::SortingOrder);
    _providers.insert(place, std::move(provider));
}

void Languages::ClearAll() { _providers.clear(); }

std::string Languages::InternalGet(const std::string& key, const std::optional<std::string>& language,
                                   bool allowDefault) const {
    return Find(key, language.value_or(CurLang())).value_or(allowDefault ? key : "");
}

std::string Languages::Get(const std::string& key, const std::optional<std::string>& language, bool allowDefault) {
    return Instance()->InternalGet(key, language, allowDefault);
}

std::string Languages::GetWith(const std::string& key, const std::string& language,
                               const std::optional<std::string>& fallback) const {
    return Find(key, language).value_or(fallback.value_or(key));
}

std::string Languages::GetLanguage(ELanguage language) {
    if (language == ELanguage::zh_tw) return "zh-tw";
    if (language == ELanguage::zh_hk) return "zh-hk";
    return EnumName(language);
}

ELanguage Languages::ConvertLanguage(const std::string& code) {
    // Enumerators have an underscore, so the hyphenated codes need lines of their own. They match
    // exactly: "ZH_TW" parses, but "zh-TW" is unknown.
    if (code == "zh-tw") return ELanguage::zh_tw;
    if (code == "zh-hk") return ELanguage::zh_hk;
    if (auto language = ParseEnum<ELanguage>(code, Case::Ignore)) return *language;
    Log::Error("多语言解析异常! str:", code);
    return GetDefaultLanguage();
}

std::optional<std::string> Languages::Find(const std::string& key, const std::string& language) const {
    // An empty text, not none, so neither the key nor a fallback replaces it.
    if (key.empty()) return "";
    // The index and the copied pointer stay valid even if a provider's Get changes the list.
    for (size_t i = 0; i < _providers.size(); i++)
        if (auto text = std::shared_ptr(_providers[i])->Get(key, language)) return text;
    return std::nullopt;
}

std::string Languages::Fill(std::string_view text, const std::vector<std::string>& arguments) const {
    if (arguments.empty()) return std::string(text);
    return StringEvalute::Evaluate(text, '[', ']', [&](size_t ordinal, std::string_view) {
        // It may be somebody's name.
        return ReadingOrder::SetApart(StringEvalute::GetParamFromArray(ordinal, arguments, EnableDebugKey));
    });
}

} // namespace AOT::Lang
