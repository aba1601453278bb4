#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Data/Enums.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "GameProjects/Games/Quillmarsh/Scripts/LanguageKey.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "foundation/Lang/Languages.h"

namespace Quillmarsh {

// The languages of the downloaded configuration.
ENUM(LanguageType, ZH_CN, ZH_HK, ZH_TW, EN)

// The game's texts: LanguageHelper::Get(LanguageKey::LevelNumber, 4). A layout says with="LanguageText" lang-key="2".
class LanguageHelper : public MonoSingle<LanguageHelper> {
public:
    LanguageType languageType = LanguageType::ZH_CN;

    // The arguments, texts or numbers, fill the text's square brackets in their order.
    template <class... A> static std::string Get(int id, const A&... replace) {
        return Languages::Instance()->Evalute(std::to_string(id), replace...);
    }
    // How long an item of unlimited energy lasts, "5 min" to "1 h"; empty for any other.
    static std::string GetInfinitePower(ItemTypeEnum type);

    void Init(ELanguage language);
    // For players of traditional Chinese, converts the singer, the title and each tile's first character, which is all
    // that the tile keeps. True when it has; for other players, and when the host cannot, nothing changes.
    bool LanguageSimpleToTradition(MusicData& lyrics) const;
};

} // namespace Quillmarsh
