#pragma once
#include "engine/core/Property.h"
#include "foundation/Common/Singleton.h"
#include "foundation/TextOf.h"

namespace AOT::Lang {

ENUM(ELanguage, zh, zh_tw, en, zh_hk, ja, ko)

class ILangProvider {
public:
    virtual ~ILangProvider() = default;
    // Lower ones are asked first.
    virtual int SortingOrder() const = 0;
    // None when it has no text for the key; an empty text ends the look-up.
    virtual std::optional<std::string> Get(const std::string& key, const std::string& language) const = 0;
};

// Turns keys into the texts of the current language. The singleton has the running game's texts.
// Language codes are "zh", "zh-tw", "en", "zh-hk", "ja" and "ko".
class Languages : public Singleton<Languages> {
public:
    // Shows a placeholder without an argument as "param error:N" instead of leaving it out.
    bool EnableDebugKey = false;

    const std::string& CurLang() const { return _language.Value(); }
    // Follows CurLang only after the subscribers have run.
    ELanguage CurLanguage() const { return _curLanguage; }
    bool IsTraditionalChinese() const { return _curLanguage == ELanguage::zh_tw || _curLanguage == ELanguage::zh_hk; }
    // False for an empty code. An unknown one is kept and handed to the providers.
    bool SetLang(const std::string& code);
    // Calls at once with the current code, then after every change.
    Subscription Subscribe(std::function<void(const std::string& code)> handler) const;

    void AddProvider(std::shared_ptr<ILangProvider> provider);
    // Removes the providers; the language stays.
    void ClearAll();

    // The key's text in that language, or in the current one. When nobody has it: the key if allowed, else empty.
    std::string InternalGet(const std::string& key, const std::optional<std::string>& language = {},
                            bool allowDefault = true) const;
    // The text that the singleton, and so the running game, has for the key.
    static std::string Get(const std::string& key, const std::optional<std::string>& language = {},
                           bool allowDefault = true);
    // The key's text in exactly that language, else the fallback, else the key.
    std::string GetWith(const std::string& key, const std::string& language,
                        const std::optional<std::string>& fallback = {}) const;

    // The key's text with its n-th "[anything]" replaced by the n-th argument. Without arguments it stays as it is.
    template <class... A> std::string Evalute(const std::string& key, const A&... arguments) const {
        return InternalEvalute(InternalGet(key), arguments...);
    }
    template <class... A> std::string InternalEvalute(std::string_view text, const A&... arguments) const {
        return Fill(text, {TextOf(arguments, "")...});
    }

    static std::string GetLanguage(ELanguage language);
    // An unknown code is logged and gives the default.
    static ELanguage ConvertLanguage(const std::string& code);
    static ELanguage GetDefaultLanguage() { return ELanguage::zh; }
    static std::string GetDefaultLanguageStr() { return GetLanguage(GetDefaultLanguage()); }

protected:
    void OnDestroy() override { _language.Dispose(); }

private:
    std::optional<std::string> Find(const std::string& key, const std::string& language) const;
    std::string Fill(std::string_view text, const std::vector<std::string>& arguments) const;

    Property<std::string> _language{GetDefaultLanguageStr()};
    ELanguage _curLanguage = GetDefaultLanguage();
    std::vector<std::shared_ptr<ILangProvider>> _providers;
};

} // namespace AOT::Lang
