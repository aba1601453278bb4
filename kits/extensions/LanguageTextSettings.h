#pragma once
#include "engine/ui/text/Text.h"
#include "kits/KitsModule.h"

namespace Kesto::Kit::Extension::UGUI {

ENUM(EnumTextLanguageCode, Unknown = -1, zh_简体中文 = 6, zh_hk_香港繁体 = 8, zh_tw_台湾繁体 = 9, en_英语 = 13,
     ja_日语 = 25, ko_韩语 = 26)

// Styles the text of its object for the language that is current when it wakes. A later change of language does not
// reach it.
class LanguageTextSettings : public Component {
public:
    struct LanguageSettings {
        EnumTextLanguageCode languageType = EnumTextLanguageCode::Unknown;
        // Without either of these two the settings are not applied.
        Held<Font> fontAsset;
        Held<Material> materialPreset;
        bool bold = false, italic = false, underline = false;
        float fontSize = 36;
        bool autoSize = false;
        Color color;
        std::optional<CornerColors> colorGradient;
        float characterSpacing = 0, lineSpacing = 0, wordSpacing = 0;
        TextAlignment alignment = TextAlignment::TopLeft;
        bool enableWordWrapping = true;
        TextOverflow overflowMode = TextOverflow::Overflow;
        FIELDS(languageType, fontAsset, materialPreset, bold, italic, underline, fontSize, autoSize, color,
               colorGradient, characterSpacing, lineSpacing, wordSpacing, alignment, enableWordWrapping, overflowMode)
    };

    // Simplified Chinese for a language that the enum lacks.
    static EnumTextLanguageCode GetCurrentLanguage();
    // Does nothing for a language without settings.
    void ApplyLanguageSettings(EnumTextLanguageCode language);
    // Adds the text's present style, perhaps with another font. A material counts only together with a font.
    void AddLanguageSetting(EnumTextLanguageCode language, Held<Font> font = {}, Held<Material> material = {});

    FIELDS(_languageSettings)

private:
    void Awake() override;
    void ReportMistakes() const;
    void Apply(const LanguageSettings& settings);

    // Of several for one language, the first counts.
    std::vector<LanguageSettings> _languageSettings;
};

} // namespace Kesto::Kit::Extension::UGUI
