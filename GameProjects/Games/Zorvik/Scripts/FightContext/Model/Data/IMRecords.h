#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "kits/data/LanguageTextTip.h"
#include "kits/data/User.h"
#include <optional>
#include <vector>

namespace Zorvik {

// What the fight's room messages (IMMessages.h) and their events (IMEvents.h) are made of. Times are the server's
// milliseconds; flags are 1 for yes.

ENUM(IM_StateType, Normal = 1, Quit = 2, Offline = 3)
ENUM(RoundProgressStage, pickCard, preparePlayCard, challenge, over, dying)
ENUM(ZorvikPropType, hammer, eraser, driedFish, marrowbeckGuide, marrowbeckSwap)
ENUM(IM_SubjectCategoryType, guide, prelude, acapella, lyricAudio, ai, firstWord, fillBlank)
ENUM(IM_SingResultType, Success = 1, LowPass = 2, Fail = 3, ScoreFail = 4, Perfect = 5)

namespace SingResultExtension {
bool IsPass(IM_SingResultType result);
}

struct IM_CardInfo {
    int cardId = 0;
    ZorvikCardType cardType{};
    FIELDS(cardId, cardType)
};

struct IM_RoundInfo {
    int roundId = 0;
    // Whose turn it is.
    std::optional<int64_t> actionUserId;
    RoundProgressStage progressStage{};
    FIELDS(roundId, actionUserId, progressStage)
};

// One fight of a room.
struct IM_PlayInfo {
    // The stage is a moon; empty without one.
    std::string playId, stageId;
    std::optional<IM_RoundInfo> round;
    FIELDS(playId, stageId, round)
};

struct IM_BasicPlayerInfo {
    int64_t userId = 0;
    IM_StateType state{};
    // 1 while the microphone is open.
    int voiceStatus = 0;
    int isFirst = 0;
    // The hand.
    std::optional<IM_CardInfo> card;
    FIELDS(userId, state, voiceStatus, isFirst, card)

    bool IsSelf() const;
};

struct IM_BossInfo {
    int64_t deductedHpTotal = 0;
    std::string stageId;
    FIELDS(deductedHpTotal, stageId)
};

// The state of the fight, which every message carries whole.
struct IM_GameDataInfo {
    // The message's place in the room's sequence, from 1, and so its frame's number.
    int msgSeq = 0;
    int roomId = 0;
    IM_PlayInfo play;
    // Row by row.
    std::vector<std::vector<IM_CardInfo>> cardTable;
    // Shared by both players.
    int playerHp = 0;
    std::vector<IM_BasicPlayerInfo> basicPlayers;
    IM_BossInfo boss;
    FIELDS(msgSeq, roomId, play, cardTable, playerHp, basicPlayers, boss)
};

struct IM_OutfitCardInfo {
    ZorvikCardType cardType{};
    std::string outfitId;
    // Per cent more damage.
    int bonus = 0;
    FIELDS(cardType, outfitId, bonus)
};

struct IM_OutfitsInfo {
    std::string catId;
    std::optional<std::vector<IM_OutfitCardInfo>> cards;
    FIELDS(catId, cards)
};

struct IM_PropInfo {
    int propId = 0;
    ZorvikPropType type{};
    FIELDS(propId, type)

    std::string ToString() const;
};

struct IM_PlayerPropInfo {
    IM_PropInfo prop;
    int availableNum = 0, usedNum = 0, currentRoundUsedNum = 0;
    FIELDS(prop, availableNum, usedNum, currentRoundUsedNum)

    std::string ToString() const;
};

struct IM_PlayerInfo {
    Kesto::Kit::DataStruct::User user;
    IM_StateType state{};
    int voiceStatus = 0, isFirst = 0;
    // The fights that the player has finished.
    int playNum = 0;
    IM_OutfitsInfo outfits;
    std::optional<std::vector<IM_PlayerPropInfo>> props;
    FIELDS(user, state, voiceStatus, isFirst, playNum, outfits, props)

    std::string ToString() const;
};

struct PlayerGold {
    int64_t userId = 0;
    int goldNum = 0;
    FIELDS(userId, goldNum)
};

// A few lines of a song.
struct IM_SnippetDetailInfo {
    int snippetId = 0, beatId = 0;
    std::string name;
    std::vector<std::string> singers;
    std::string lyric, midi, original, exampleAudio;
    FIELDS(snippetId, beatId, name, singers, lyric, midi, original, exampleAudio)

    // "Name - Singer/Singer".
    std::string GetSongInfoText() const;
};

// Words with the rule of the moon that they are sung under.
class IRule {
public:
    static constexpr auto _RULE_HIDDEN = "YC", _RULE_SHUFFLE = "LX";

    virtual ~IRule() = default;
    // One of the two, or empty.
    virtual std::string Rule() const = 0;
    virtual std::string Lyric() const = 0;

    // What the rule does to the words; empty without one.
    std::string GetRuleTipText() const;
    // The words as rich text: shuffled lines alternate between two colours.
    std::string GetRuleLyricText() const;
};

struct IM_SingSnippetInfo : IRule {
    IM_SnippetDetailInfo snippet;
    std::string rule;
    FIELDS(snippet, rule)

    std::string Rule() const override { return rule; }
    std::string Lyric() const override { return snippet.lyric; }
};

// A snippet and its rule in one record. No message carries it.
struct IM_StartSingSnippetInfo : IRule {
    int snippetId = 0, beatId = 0;
    std::string name;
    std::vector<std::string> singers;
    std::string lyric, midi, original, rule;
    FIELDS(snippetId, beatId, name, singers, lyric, midi, original, rule)

    std::string Rule() const override { return rule; }
    std::string Lyric() const override { return lyric; }
};

struct IM_SongquizAnswerInfo {
    int answerId = 0;
    std::string text;
    FIELDS(answerId, text)
};

// A question.
struct IM_SongquizSubjectInfo {
    int subjectId = 0;
    std::vector<std::string> texts;
    IM_SubjectCategoryType category{};
    std::vector<IM_SongquizAnswerInfo> answers;
    int answerId = 0;
    FIELDS(subjectId, texts, category, answers, answerId)
};

struct IM_SingerInfo {
    int64_t singerId = 0;
    Kesto::Kit::DataStruct::LanguageTextTip name;
    FIELDS(singerId, name)
};

} // namespace Zorvik
