/*
 * Turns the seconds left into stars by the level's own settlement rule, with 3 for guides and for
 * levels without a config row.
 */
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsNumRuleDefines.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"

namespace Quillmarsh {

int LyricsNumRuleDefines::GetRating(const LevelInfos& level, int timeLeft) {
    auto row = LevelConfigHelper::Ins()->GetLevelConfigle(level.styleType, level.LevelId);
    if (!row || row->IsGuide()) return 3;
    // Multiplying avoids integer division: of 100 seconds, 50 left is a half and 20 a fifth, but
    // 19 is neither.
    bool hasAFifth = timeLeft * 5 >= row->LevelTime, hasHalf = timeLeft * 2 >= row->LevelTime;
    switch (row->SettlementLogic) {
    case 1: return 3;
    case 2: return hasAFifth ? 3 : 2;
    case 3: return hasHalf ? 3 : hasAFifth ? 2 : 1;
    default: return 1;
    }
}

} // namespace Quillmarsh
