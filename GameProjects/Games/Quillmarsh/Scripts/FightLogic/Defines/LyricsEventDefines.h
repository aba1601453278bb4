#pragma once
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "Quillmarsh/Scripts/Utils/DataEventListener.h"

namespace Quillmarsh {

// Flags: Hide or Show, as the line has the word, and once it is picked also Selected or SelectedError.
ENUM(LyricGameDataResultTips, Hide = 1, Show = 2, SelectedError = 4, Selected = 8)
constexpr LyricGameDataResultTips operator|(LyricGameDataResultTips a, LyricGameDataResultTips b) {
    return LyricGameDataResultTips(int(a) | int(b));
}
constexpr bool HasFlag(LyricGameDataResultTips tips, LyricGameDataResultTips flag) { return int(tips) & int(flag); }

// One word of the current line, as the line panel shows it.
struct LyricGameData : IEventListenerData {
    int LevelId = 0;
    LyricGameDataResultTips ResultTips{};
    Quillmarsh::Lyric Lyric;

    TilePosition Pos() const { return Lyric.GetPosition(); }
    const std::string& Context() const { return Lyric.Context; }
    std::string ToString() const;
};

// A tile has entered the selection, or left it.
struct LyricProblemCheckedData : IEventListenerData {
    int LevelId = 0;
    LyricGameDataResultTips ResultTips{};
    // Its place in the line, from 1.
    int SelectedCount = 0;
    // The tile's own word, which need not be the line's.
    Quillmarsh::Lyric Lyric;

    TilePosition Pos() const { return Lyric.GetPosition(); }
    const std::string& Context() const { return Lyric.Context; }
    std::string ToString() const;
};

inline namespace LyricsEventDefines {

// In seconds.
struct CountdownTimeEvent : IEventListenerData {
    int totalTime = 0, nowTime = 0;
    bool isFrozen = false;
    int frozenTime = 0;
    // The level has no clock.
    bool isInfinite = false;
};

// A song was loaded.
struct GameViewDataEvent : IEventListenerData {
    StyleType curStyleType{};
    int curLevel = 0;
    std::string MusicName, SingerName;
    int SentenceCount = 0;
    // From 1; one past the last when all are cleared.
    int CurSentenceIndex = 0;
    SentenceData curSentence;
    CountdownTimeEvent CountdownTimeData;
    // The props that this level does not allow.
    std::vector<ItemTypeEnum> ForbidItems;
};

// The next line is due.
struct GameSentenceEvent : IEventListenerData {
    int LevelId = 0;
    // From 1.
    int CurSentenceNum = 0;
    SentenceData sentence;
};

// Switches the board's input off and on.
struct CanSelectedWordData : IEventListenerData {
    bool CanSelected = false;
};

} // namespace LyricsEventDefines

// For the home: this level was just passed.
struct LevelChangeDataEvent : IEventListenerData {
    int levelId = 0;
    // 0 for none.
    int64_t postcardID = 0;
    // The player has asked for the next level.
    bool isContinue = false;
};

struct CheckNeedGuideEvent : IEventListenerData {};
struct RefreshResBarEvent : IEventListenerData {};
struct CheckInfinitItemEvent : IEventListenerData {};
struct CheckPostcardEnterGameEvent : IEventListenerData {
    int postcardId = 0;
};

} // namespace Quillmarsh
