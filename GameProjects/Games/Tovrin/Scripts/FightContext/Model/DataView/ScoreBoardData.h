#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/AnswerSettlementDetail.h"
#include "engine/core/Property.h"

namespace Tovrin {

// A player's score board. As it stands it is the small one beside a sprite, which only the rival's shows.
class MiniScoreboardData {
public:
    virtual ~MiniScoreboardData() = default;

    Property<Tovrin::EnumDifficultyType> EnumDifficultyType;
    // Empty until the player has been scored in this round; reported again with every further score event.
    Property<Held<AnswerSettlementDetail>> SettlementDetail;

    void SetDifficultyType(Tovrin::EnumDifficultyType difficulty) { EnumDifficultyType.Set(difficulty); }
    // Begins the round's detail, unless it has begun.
    void InitSettlementDetail(int roundId, int64_t throwUserId, const std::optional<OnFinished>& onFinished);
    // Does nothing before that, which is an error unless it is to be ignored.
    void AddSettlementDetail(int64_t throwUserId, const std::vector<EventResponse>& responses,
                             const std::optional<OnFinished>& onFinished, bool isIgnoreErrorMessage);
    virtual void ClearSettlementDetailData();

private:
    virtual const char* LogPrefix() const { return "Mini "; }

    Held<AnswerSettlementDetail> _building;
};

// The user's large one.
class ScoreBoardData : public MiniScoreboardData {
public:
    // None until the user's result of this round is known.
    Property<Tovrin::EnumAnswerResultType> EnumAnswerResultType;

    bool IsSelfSettlementDetail() const { return bool(SettlementDetail.Value()); }
    // The rival has been scored too.
    bool IsFullSettlementDetail() const;

    void SetDifficulty(Tovrin::EnumDifficultyType difficulty) { SetDifficultyType(difficulty); }
    void SetAnswerResultData(const std::string& result);
    void ClearSettlementDetailData() override;

private:
    const char* LogPrefix() const override { return ""; }
};

} // namespace Tovrin
