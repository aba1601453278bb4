#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/RoundMessages.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/ScoreBoardData.h"
#include "engine/core/OrderedMap.h"

namespace Tovrin {

// Raises an Error for a sprite that the configuration lacks.
struct SkeletonSpriteData {
    explicit SkeletonSpriteData(int spriteId);

    int Id;
    Held<const ElfSpriteTable> ConfigTable;
};

// The name and description of a sprite's skill. Raises an Error for one that the configuration lacks.
struct SkillTipPopupData {
    explicit SkillTipPopupData(int spriteId) { SetData(spriteId); }
    void SetData(int spriteId);

    std::string Name, Desc;
};

struct ComboEffectUIData {
    // 0 without a combo. Reported with each score, for a resync scores again what the board has cleared.
    Property<int> ComboNum{0, Report::EverySet};

    void SetComboNum(int combo) { ComboNum.Set(combo); }
};

// What a sprite is asked to play.
struct ElfContentUIData {
    // To be queued until the round's banner has gone.
    Property<EElfAnimationType> JoinQueueAnimationType{EElfAnimationType::none, Report::EverySet};
    // To be played now.
    Property<EElfAnimationType> NextAnimationType{EElfAnimationType::none, Report::EverySet};

    void SetAnimationType(EElfAnimationType type, bool joinQueue);
    void SetAnimationTypeByAnswerResult(const std::string& result);
    // The effects of the skill's success or failure, unless its rule is hidden.
    void SetAnimationByRule(const RuleInfo& rule, bool joinQueue);
};

// One side of the stage.
struct StagePlayerData {
    int64_t UserId = 0;
    // The player's result of this round is known.
    bool IsAnswerComplete = false;
    Property<Held<Tovrin::SkeletonSpriteData>> SkeletonSpriteData;
    Property<Held<Tovrin::SkillTipPopupData>> SkillTipPopupData;
    const Held<Tovrin::ElfContentUIData> ElfContentUIData = std::make_shared<Tovrin::ElfContentUIData>();
    const Held<Tovrin::MiniScoreboardData> MiniScoreboardData = std::make_shared<Tovrin::MiniScoreboardData>();
    const Held<Tovrin::ComboEffectUIData> ComboEffectUIData = std::make_shared<Tovrin::ComboEffectUIData>();

    void SetUserData(const IM_RoundStartUserInfo& player);
    void SetAnswerComplete(bool isComplete) { IsAnswerComplete = isComplete; }
};

struct StagePanelData {
    // True once both sides are filled, which is with the first round.
    Property<bool> IsReady;
    OrderedMap<EnumTeamCamp, Held<StagePlayerData>> StagePlayerDataDic;

    // Empty for a stranger.
    Held<StagePlayerData> GetStagePlayerDataByUserId(int64_t userId) const;
    // Only the first call counts, for the stage stays bound to its players.
    void UpdatePkInfoData(const IM_PkInfo& pkInfo);
    void SetDifficultyType(EnumDifficultyType difficulty);
    // Nobody has answered.
    void ClearAnswers();
    void ClearSettlementDetailData();
};

} // namespace Tovrin
