/*
 * Words the length of unlimited energy, picks the configuration's language, and converts a song's
 * words in one call to the host.
 */
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "GameLauncher/Command/CommonBridgeCommand/ConvertTextS2TCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "engine/core/Strings.h"

namespace Quillmarsh {

std::string LanguageHelper::GetInfinitePower(ItemTypeEnum type) {
    // Indexed by the distance from InfinitePower_5, so the order must follow the enum.
    // InfinitePower_60 takes the last entry, "1", with the text for hours.
    constexpr std::array Numbers{"5", "10", "15", "20", "30", "1"};
    if (!IsInfinitePowerItem(type)) return {};
    return Numbers[int(type) - int(ItemTypeEnum::InfinitePower_5)] +
           Game::Text(type == ItemTypeEnum::InfinitePower_60 ? LanguageKey::Hours : LanguageKey::Minutes);
}

void LanguageHelper::Init(ELanguage language) {
    switch (language) {
    case ELanguage::zh_tw: languageType = LanguageType::ZH_TW; break;
    case ELanguage::zh_hk: languageType = LanguageType::ZH_HK; break;
    case ELanguage::en: languageType = LanguageType::EN; break;
    default: languageType = LanguageType::ZH_CN;
    }
}

bool LanguageHelper::LanguageSimpleToTradition(MusicData& lyrics) const {
    if (languageType != LanguageType::ZH_HK && languageType != LanguageType::ZH_TW) return false;
    // Each entry of `places` owns the piece of `joined` with the same index, so both must grow in
    // the same order.
    std::vector<std::string*> places{&lyrics.Singer, &lyrics.MusicName};
    std::string joined = lyrics.Singer + "|" + lyrics.MusicName + "|";
    for (auto& line : lyrics.Sentences) {
        for (auto& word : line.ALyric) {
            places.push_back(&word.Context);
            joined += ToUtf8(ToCodePoints(word.Context).substr(0, 1)) + "|";
        }
    }
    // The closing bar leaves an empty piece at the end: a singer, a title and three words are 5
    // places and 6 pieces.
    auto pieces = Split(Launcher::Command<ConvertTextS2TCommand>()->Execute(joined), '|');
    // A bar in a title would move every word to its neighbour's tile.
    if (pieces.size() != places.size() + 1) return false;
    for (size_t i = 0; i < places.size(); i++) *places[i] = pieces[i];
    return true;
}

} // namespace Quillmarsh
