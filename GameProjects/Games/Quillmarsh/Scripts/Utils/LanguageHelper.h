#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "foundation/Lang/Languages.h"

namespace Quillmarsh {

// The languages of the downloaded configuration.
ENUM(LanguageType, ZH_CN, ZH_HK, ZH_TW, EN)

// What the language of the player changes beside the texts, which Game::Text gives.
class LanguageHelper : public MonoSingle<LanguageHelper> {
public:
    LanguageType languageType = LanguageType::ZH_CN;

    // How long an item of unlimited energy lasts, "5 min" to "1 h"; empty for any other.
    static std::string GetInfinitePower(ItemTypeEnum type);

    void Init(ELanguage language);
    // For players of traditional Chinese, converts the singer, the title and each tile's first character, which is all
    // that the tile keeps. True when it has; for other players, and when the host cannot, nothing changes.
    bool LanguageSimpleToTradition(MusicData& lyrics) const;
};

} // namespace Quillmarsh
