/*
 * Collects a player's round score out of sight and publishes it once there is something to show.
 * InitSettlementDetail creates the detail in _building, AddSettlementDetail fills it and puts that
 * same object into the SettlementDetail property, and ClearSettlementDetailData drops both so that
 * the next round can begin its own.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/ScoreBoardData.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "foundation/Log.h"

namespace Tovrin {

void MiniScoreboardData::InitSettlementDetail(int roundId, int64_t throwUserId,
                                              const std::optional<OnFinished>& onFinished) {
    if (!_building) _building = std::make_shared<AnswerSettlementDetail>(roundId, throwUserId, onFinished);
}

void MiniScoreboardData::AddSettlementDetail(int64_t throwUserId, const std::vector<EventResponse>& responses,
                                             const std::optional<OnFinished>& onFinished, bool isIgnoreErrorMessage) {
    if (!_building) {
        if (!isIgnoreErrorMessage) Log::Error(LogPrefix() + std::string("AddSettlementDetail Error, Value is null"));
        return;
    }
    _building->UpdateDetail(throwUserId, responses);
    _building->UpdateFinished(throwUserId, onFinished);
    // The detail is changed in place, so from the second event on the property already holds this
    // pointer and has no new value to set; Notify reports the changed contents.
    SettlementDetail.Value() == _building ? SettlementDetail.Notify() : SettlementDetail.Set(_building);
}

void MiniScoreboardData::ClearSettlementDetailData() {
    _building = nullptr;
    SettlementDetail.Set(nullptr);
}

bool ScoreBoardData::IsFullSettlementDetail() const {
    // The rival may not be on the stage yet, so the entry is tested before its board is read.
    auto rival = FightManager::ViewModel()->StagePanelData->StagePlayerDataDic.ValueOr(EnumTeamCamp::RightSolo);
    return IsSelfSettlementDetail() && rival && rival->MiniScoreboardData->SettlementDetail.Value();
}

void ScoreBoardData::SetAnswerResultData(const std::string& result) {
    EnumAnswerResultType.Set(EnumNamed<Tovrin::EnumAnswerResultType>(result));
}

void ScoreBoardData::ClearSettlementDetailData() {
    // Reset first, so that whoever hears of the cleared detail already finds the result at None.
    EnumAnswerResultType.Set(Tovrin::EnumAnswerResultType::None);
    MiniScoreboardData::ClearSettlementDetailData();
}

} // namespace Tovrin
