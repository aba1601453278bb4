/*
 * Gives the message records their readable side: log texts, song titles and the lyric as its rule
 * wants it shown. The lyric functions work through Rule() and Lyric(), so they serve whatever
 * record implements IRule.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/ui/text/RichText.h"
#include "foundation/Log.h"

namespace Zorvik {

bool SingResultExtension::IsPass(IM_SingResultType result) {
    using enum IM_SingResultType;
    return result == Success || result == LowPass || result == Perfect;
}

bool IM_BasicPlayerInfo::IsSelf() const { return userId == Game::UserId(); }

std::string IM_PropInfo::ToString() const { return Format("propId:{0}    type:{1}", propId, EnumName(type)); }

std::string IM_PlayerPropInfo::ToString() const {
    return Format("prop:{0} availableNum:{1} usedNum:{2} currentRoundUsedNum:{3}", prop.ToString(), availableNum,
                  usedNum, currentRoundUsedNum);
}

std::string IM_PlayerInfo::ToString() const {
    return Format("state:{0}   voiceStatus:{1}   isFirst:{2}   outfits:{3}   ", EnumName(state), voiceStatus, isFirst,
                  TypeName(typeid(outfits)));
}

std::string IM_SnippetDetailInfo::GetSongInfoText() const {
    if (singers.empty()) return name;
    // Works on a copy, so the record keeps its blank entries. Singers "A", "" and "B" of the song
    // "S" give "S - A/B".
    auto named = singers;
    std::erase(named, "");
    return name + " - " + Join(named, "/");
}

std::string IRule::GetRuleTipText() const {
    if (Rule() == _RULE_HIDDEN) return Game::Text(LanguageKey::LyricsHidden);
    if (Rule() == _RULE_SHUFFLE) return Game::Text(LanguageKey::LyricsShuffled);
    // An empty rule is normal and stays silent; only an unknown one is logged, and it shows no tip
    // either.
    if (!Rule().empty()) Log::Error("IM_SingSnippetInfo", "rule:", Rule(), "is not define!");
    return "";
}

std::string IRule::GetRuleLyricText() const {
    // Escaped before the colour tags are added, so markup within the lyric shows as plain text
    // while the tags still work.
    std::string lyric = RichText::Escape(Lyric()), text;
    if (Rule() != _RULE_SHUFFLE || lyric.empty()) return lyric;
    for (int index = 0; auto& line : Split(lyric, '\n'))
        text += Format("<color={0}>{1}</color>\n", index++ % 2 ? "#64C4FC" : "#FF5D89", line);
    return text;
}

} // namespace Zorvik
