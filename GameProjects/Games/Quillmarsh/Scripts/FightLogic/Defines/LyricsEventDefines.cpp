/*
 * Writes the two word records as one line of text each, with the place as the board counts it,
 * through Pos(), and not as the map stores it.
 */
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "engine/core/Format.h"

namespace Quillmarsh {

std::string LyricGameData::ToString() const {
    return Format("ID: {}, LevelId: {}, ResultTips: {}, Lyric: {}, Pos: {}, Context: {}", ID, LevelId, ResultTips,
                  Lyric, Pos(), Context());
}

std::string LyricProblemCheckedData::ToString() const {
    return Format("ID: {}, LevelId: {}, ResultTips: {}, SelectedCount: {}, Lyric: {}, Pos: {}, Context: {}", ID,
                  LevelId, ResultTips, SelectedCount, Lyric, Pos(), Context());
}

} // namespace Quillmarsh
