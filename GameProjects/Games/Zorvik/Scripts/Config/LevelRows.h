#pragma once
#include "GameLauncher/Common/ConfigTable/ConfigRow.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Color.h"
#include <vector>

// The rows that describe play. Names, texts and lines are keys for Languages.
namespace Zorvik {

struct LevelConfigData : ConfigRow {
    std::string LevelID;
    // Levels of one group share a page of the select screen.
    std::string GroupLevelID;
    int LevelIndex = 0;
    // The names of an EnumLevelMoodType and an EnumLevelDifficulty.
    std::string LevelMood, LevelDifficulty;
    std::string LevelName;
    // The level that must have been won, and the text that says so.
    std::string UnlockCondition, UnlockText;
    // Only "0" hides the level.
    std::string IsShow;
    std::string BOSSID;
    int TeamHP = 0, TeamHPMax = 0, BossDmgBase = 0, BossHPMax = 0;
    // A GroupBossStageID, and a GroupGameStageID or nothing.
    std::string BOSSStage, GameStage;
    // The texts on its mode's key.
    std::vector<std::string> LevelText;
    int DailyCount = 0;
    // The most uses of the guide vocal in a fight; of the other props, in a round and in a fight.
    int LimitGuide = 0;
    std::vector<int> LimitSwap, LimitMallet, LimitEraser;
    // How many revives, what one costs, and the HP that it gives.
    std::vector<int> RevivalSetting;
    int ISLowPass = 0, DailyChallenge = 0;
    std::string DailyChallengeText;
    FIELDS((LevelID, "Level_ID"), (GroupLevelID, "Group_Level_ID"), (LevelIndex, "Level_Index"),
           (LevelMood, "Level_Mood"), (LevelDifficulty, "Level_Difficulty"), (LevelName, "Level_Name"),
           (UnlockCondition, "Unlock_Condition"), (UnlockText, "Unlock_Text"), (IsShow, "Is_Show"), (BOSSID, "BOSS_ID"),
           (TeamHP, "Team_HP"), (TeamHPMax, "Team_HP_Max"), (BossDmgBase, "Boss_Dmg_Base"), (BossHPMax, "Boss_HP_Max"),
           (BOSSStage, "BOSS_Stage"), (GameStage, "Game_Stage"), (LevelText, "Level_Text"), (DailyCount, "Daily_Count"),
           (LimitGuide, "Limit_Guide"), (LimitSwap, "Limit_Swap"), (LimitMallet, "Limit_Mallet"),
           (LimitEraser, "Limit_Eraser"), (RevivalSetting, "Revival_Setting"), (ISLowPass, "IS_LowPass"),
           (DailyChallenge, "Daily_Challenge"), (DailyChallengeText, "Daily_Challenge_Text"))
    static constexpr int GetTypeId() { return 1005916304; }

    // A `LevelDifficulty` that is neither a name nor a number raises an Error.
    std::string GetDifficultyLanguageText() const;
    Color GetGetDifficultyColor() const;
    // "Set 1-Easy" as rich text in that colour.
    std::string GetModeAndDifficultyLanguageColorText() const;
};

struct BossConfigData : ConfigRow {
    std::string BossID, BossName, BossIntroduction;
    std::string BossImage, BossBG;
    // Begins the names of its sounds.
    std::string BossMusic;
    std::string BossRes1, BossRes2, BossRes3, BossRes4;
    // Its lines. Winning and failing are the boss's own.
    std::vector<std::string> BossEntranceText, BossAttackText, BossStageSwitchText, BossWinText, BossFailText;
    FIELDS((BossID, "Boss_ID"), (BossName, "Boss_Name"), (BossIntroduction, "Boss_Introduction"),
           (BossImage, "Boss_Image"), (BossBG, "Boss_BG"), (BossMusic, "Boss_Music"), (BossRes1, "Boss_Res1"),
           (BossRes2, "Boss_Res2"), (BossRes3, "Boss_Res3"), (BossRes4, "Boss_Res4"),
           (BossEntranceText, "Boss_Entrance_Text"), (BossAttackText, "Boss_Attack_Text"),
           (BossStageSwitchText, "BossStage_Switch_Text"), (BossWinText, "Boss_Win_Text"),
           (BossFailText, "Boss_Fail_Text"))
    static constexpr int GetTypeId() { return -1511934599; }

    // Its figure in that stage; the first one's outside 2 to 4.
    const std::string& GetBossRes(int stage) const;
};

// One bar of a boss's HP.
struct BossStageConfigData : ConfigRow {
    std::string BossStageID, GroupBossStageID;
    // Its place in the group, from 1, and its HP.
    int BOOSStage = 0, StageBlood = 0;
    // "#RRGGBB".
    std::string HPColor;
    std::string GroupQuesID;
    FIELDS((BossStageID, "BossStage_ID"), (GroupBossStageID, "Group_BossStage_ID"), (BOOSStage, "BOOS_Stage"),
           (StageBlood, "Stage_Blood"), (HPColor, "HP_Color"), (GroupQuesID, "Group_Ques_ID"))
    static constexpr int GetTypeId() { return 727338077; }
};

// A moon, which changes the rules for some rounds.
struct GameStageConfigData : ConfigRow {
    std::string GameStageID, GroupGameStageID;
    // The name of a ZorvikGameStageType.
    std::string GameStageType;
    std::string TriggerCondition;
    int ContinuousRounds = 0, TriggerTimes = 0;
    // In percent.
    int DamageBonus = 0;
    // The name of an EnumSongType.
    std::string SongType;
    // Questions asked, right answers needed, and the songs that a singer card needs.
    int GuessSongNum1 = 0, GuessSongNum2 = 0, SingerNum = 0;
    FIELDS((GameStageID, "GameStage_ID"), (GroupGameStageID, "Group_GameStage_ID"), (GameStageType, "GameStage_Type"),
           (TriggerCondition, "Trigger_Condition"), (ContinuousRounds, "Continuous_Rounds"),
           (TriggerTimes, "Trigger_Times"), (DamageBonus, "Damage_Bonus"), (SongType, "Song_Type"),
           (GuessSongNum1, "GuessSong_Num1"), (GuessSongNum2, "GuessSong_Num2"), (SingerNum, "Singer_Num"))
    static constexpr int GetTypeId() { return 901677368; }
};

// Only the server reads it.
struct QuestionDifficultyConfigData : ConfigRow {
    std::string QuesID, GroupQuesID, QuesType, DifficultySetting;
    FIELDS((QuesID, "Ques_ID"), (GroupQuesID, "Group_Ques_ID"), (QuesType, "Ques_Type"),
           (DifficultySetting, "Difficulty_Setting"))
    static constexpr int GetTypeId() { return -665603763; }
};

// Only the server reads it.
struct ChallengeModeRatingConfigData : ConfigRow {
    std::string RuleID, ScoreType, ScoreCondition;
    int Score = 0;
    FIELDS((RuleID, "Rule_ID"), (ScoreType, "Score_Type"), (ScoreCondition, "Score_Condition"), Score)
    static constexpr int GetTypeId() { return 453659695; }
};

struct ChallengeModeGradeConfigData : ConfigRow {
    std::string RankID;
    // The lowest score that earns it.
    int Threshold = 0;
    std::string RankName;
    FIELDS((RankID, "Rank_ID"), Threshold, (RankName, "Rank_Name"))
    static constexpr int GetTypeId() { return -2146051107; }
};

// A number of the rules.
struct GlobalConfigData : ConfigRow {
    std::string ParamID, ParamName, ParamType;
    float Values = 0, Redundancy = 0;
    FIELDS((ParamID, "Param_ID"), (ParamName, "Param_Name"), (ParamType, "Param_Type"), Values, Redundancy)
    static constexpr int GetTypeId() { return 410888751; }
};

} // namespace Zorvik
