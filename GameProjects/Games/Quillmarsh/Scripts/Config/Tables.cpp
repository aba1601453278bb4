#include "GameProjects/Games/Quillmarsh/Scripts/Config/Tables.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/Helper.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"

namespace Quillmarsh {
namespace {
struct PackagedText {
    std::string Key;
    std::vector<std::array<std::string, 2>> langs;
    FIELDS(Key, langs)
};
} // namespace

std::string LanguageConfigData::ToString() const {
    std::vector<std::string> texts;
    for (auto& [code, text] : Langs) texts.push_back(code + ":" + text);
    return "{ Key:" + Key + ",langs:{" + Join(texts, ",") + "},}";
}

TbLanguageConfig::TbLanguageConfig(std::string_view json) {
    for (auto& packaged : ReadJson<std::vector<PackagedText>>(json, JsonRules::Strict)) {
        LanguageConfigData row{packaged.Key};
        for (auto& [code, text] : packaged.langs) row.Langs[code] = text;
        AppendUnique(row);
    }
}

void TbLanguageConfig::SetData(const std::vector<LanguageConfig>& languages) {
    if (languages.empty()) return Log::Error(this, "SetData languages is null or empty!");
    *this = TbLanguageConfig();
    for (auto& text : languages) {
        LanguageConfigData row{std::to_string(text.ID),
                               {{"zh", text.ZH_CN}, {"zh-hk", text.ZH_HK}, {"zh-tw", text.ZH_TW}, {"en", text.EN}}};
        if (!Append(row)) Log::Error(this, "SetData ContainsKey " + row.Key);
    }
}

TbTrackConfig::TbTrackConfig(std::string_view json) {
    for (auto& row : ReadJson<std::vector<TrackConfigData>>(json, JsonRules::Strict)) AppendUnique(row);
}

Tables::Tables()
    : TbLanguageConfig(Helper::LoadText("tblanguageconfig")), TbTrackConfig(Helper::LoadText("tbtrackconfig")) {}

} // namespace Quillmarsh
