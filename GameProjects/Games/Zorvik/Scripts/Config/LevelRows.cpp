/*
 * Turns names and stage numbers from level and boss rows into what a screen can show. A
 * difficulty's text and its colour come from one lookup, so the getters cannot disagree about
 * which difficulty it is.
 */
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Format.h"
#include "foundation/Lang/Languages.h"

namespace Zorvik {
namespace {

struct DifficultyLook {
    const char* languageKey = nullptr;
    Color color;
};

DifficultyLook LookOfDifficulty(const std::string& name) {
    using enum ZorvikDefines::EnumLevelDifficulty;
    switch (EnumNamed<ZorvikDefines::EnumLevelDifficulty>(name)) {
    case easy: return {LanguageKey::Easy, Color::Rgb(0x7DE8EC)};
    case normal: return {LanguageKey::Normal, Color::Rgb(0xDA9AFF)};
    case hard: return {LanguageKey::Hard, Color::Rgb(0xFFC157)};
    case survival: return {LanguageKey::Survival, Color::Rgb(0xF66A50)};
    case conquer: return {LanguageKey::Conquest, Color::Rgb(0xF761A8)};
    // A value without a case has a null key, which the text getter turns into an empty text.
    default: return {};
    }
}

} // namespace

std::string LevelConfigData::GetDifficultyLanguageText() const {
    auto* key = LookOfDifficulty(LevelDifficulty).languageKey;
    return key ? Languages::Get(key) : "";
}

Color LevelConfigData::GetGetDifficultyColor() const { return LookOfDifficulty(LevelDifficulty).color; }

std::string LevelConfigData::GetModeAndDifficultyLanguageColorText() const {
    // The # stands in the format, so Hex has to give bare digits. LevelName is still a key and
    // goes through Languages here, while the difficulty arrives translated.
    return Format("<color=#{}>{}-{}</color>", GetGetDifficultyColor().Hex(), Languages::Get(LevelName),
                  GetDifficultyLanguageText());
}

// The reference points into this row and is good only as long as the row is.
const std::string& BossConfigData::GetBossRes(int stage) const {
    switch (stage) {
    case 2: return BossRes2;
    case 3: return BossRes3;
    case 4: return BossRes4;
    default: return BossRes1;
    }
}

} // namespace Zorvik
