/*
 * Picks the entry for a language from its list and copies the values onto the object's Text.
 * Waking checks the list, then resolves the current language through the code table and applies
 * its entry. Entries added later pass the same check, but take effect only when
 * ApplyLanguageSettings is called.
 */
#include "kits/extensions/LanguageTextSettings.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Kesto::Kit::Extension::UGUI {
namespace {

// Built on first use and shared by lookup, check and apply. An enum value without a row here is
// logged by ReportMistakes and makes ApplyLanguageSettings throw.
const OrderedMap<EnumTextLanguageCode, std::string>& LanguageMappingCode() {
    using enum EnumTextLanguageCode;
    static const OrderedMap<EnumTextLanguageCode, std::string> codes{
        {Unknown, ""},
        {zh_简体中文, Languages::GetLanguage(ELanguage::zh)},
        {zh_hk_香港繁体, Languages::GetLanguage(ELanguage::zh_hk)},
        {zh_tw_台湾繁体, Languages::GetLanguage(ELanguage::zh_tw)},
        {en_英语, Languages::GetLanguage(ELanguage::en)},
        {ja_日语, Languages::GetLanguage(ELanguage::ja)},
        {ko_韩语, Languages::GetLanguage(ELanguage::ko)}};
    return codes;
}

} // namespace

EnumTextLanguageCode LanguageTextSettings::GetCurrentLanguage() {
    for (auto& [language, code] : LanguageMappingCode())
        if (code == Languages::Instance()->CurLang()) return language;
    return EnumTextLanguageCode::zh_简体中文;
}

void LanguageTextSettings::Awake() {
    ReportMistakes();
    ApplyLanguageSettings(GetCurrentLanguage());
}

// Only logs: a faulty entry stays in the list. The whole list is walked on each call, so adding an
// entry logs older mistakes again.
void LanguageTextSettings::ReportMistakes() const {
    OrderedMap<EnumTextLanguageCode, bool> seen;
    for (auto& settings : _languageSettings) {
        if (auto* code = LanguageMappingCode().Find(settings.languageType); !code)
            Log::Error(this, "未配置的语言类型", settings.languageType);
        else if (!seen.Add(settings.languageType, true))
            Log::Error(this, "检测到重复的语言设置: " + *code);
    }
}

void LanguageTextSettings::ApplyLanguageSettings(EnumTextLanguageCode language) {
    if (!LanguageMappingCode().Contains(language)) throw Error("未配置的语言类型 " + EnumName(language));
    auto settings = std::ranges::find(_languageSettings, language, &LanguageSettings::languageType);
    if (settings != _languageSettings.end()) Apply(*settings);
}

// Both checks come before the first setter, so a refused entry leaves the text wholly unchanged.
void LanguageTextSettings::Apply(const LanguageSettings& settings) {
    auto text = Get<Text>();
    if (!text) return;
    if (!settings.fontAsset || !settings.materialPreset) {
        return Log::Error(this, "字体多语言切换失败, 缺失对应语种的字体或材质配置:" + EnumName(settings.languageType) +
                                    "  Path: " + Owner()->Path());
    }
    text->SetFont(settings.fontAsset);
    text->SetMaterial(settings.materialPreset);
    text->SetStyle({settings.bold, settings.italic, settings.underline});
    text->SetFontSize(settings.fontSize);
    text->SetAutoSize(settings.autoSize);
    text->SetCharacterSpacing(settings.characterSpacing);
    text->SetLineSpacing(settings.lineSpacing);
    text->SetWordSpacing(settings.wordSpacing);
    text->SetAlignment(settings.alignment);
    text->SetWraps(settings.enableWordWrapping);
    text->SetColor(settings.color);
    text->SetColorGradient(settings.colorGradient);
    text->SetOverflow(settings.overflowMode);
}

void LanguageTextSettings::AddLanguageSetting(EnumTextLanguageCode language, Held<Font> font, Held<Material> material) {
    auto text = Get<Text>();
    if (!font) {
        font = text->GetFont();
        material = text->GetMaterial();
    }
    // A text that has neither is drawn with these.
    if (!font) font = Font::System();
    // Also reached when a font came without a material; Apply would refuse the entry if it stayed
    // empty.
    if (!material) material = Material::Create(Shaders::Default);
    auto [bold, italic, underline] = text->Style();
    // The values are matched to LanguageSettings by position, so their order must follow its
    // fields; two swapped floats would still compile.
    _languageSettings.push_back({language, font, material, bold, italic, underline, text->FontSize(), text->AutoSize(),
                                 text->GetColor(), text->ColorGradient(), text->CharacterSpacing(), text->LineSpacing(),
                                 text->WordSpacing(), text->Alignment(), text->Wraps(), text->Overflow()});
    ReportMistakes();
}

} // namespace Kesto::Kit::Extension::UGUI
