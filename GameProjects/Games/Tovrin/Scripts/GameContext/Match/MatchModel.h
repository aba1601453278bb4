#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/MatchMessages.h"
#include "Tovrin/Scripts/GameContext/Match/MatchRecords.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

// One run of matching, from the queue to the sprite pick. The room messages write it, the matching screen watches it.
// Every setter that takes a message reports its property, changed or not.
class MatchModel : public BaseModel {
public:
    // Forgets the run. The times, IsConnectIM, IsAddIMGroup and IsMatchProcess stay.
    void Reset();
    // Whether the matching screen is in a run; the sprite pick ends it.
    bool IsMatchProcess() const { return _isMatchProcess; }
    void SetIsMatchProcess(bool isMatchProcess) { _isMatchProcess = isMatchProcess; }

    // The id of the present join; empty without one.
    const std::string& MatchId() const { return _matchId; }
    void SetMatchId(std::string matchId) { _matchId = std::move(matchId); }
    void ResetMatchId() { _matchId.clear(); }
    // Whether a result with that id is for the present join. One without an id is for whoever waits.
    bool IsWaitingFor(const std::string& matchId) const {
        return _isMatchProcess && !_isMatchSuccess.Value() && (matchId.empty() || matchId == _matchId);
    }

    // When the present join was sent, and when the match was found, by the server's clock.
    int64_t RequestMatchTimestampMs() const { return _requestMatchTimestampMs; }
    int64_t RequestMatchSuccessTimestampMs() const { return _requestMatchSuccessTimestampMs; }
    void SetRequestMatchTimestampMs(int64_t ms) { _requestMatchTimestampMs = _requestMatchSuccessTimestampMs = ms; }
    // The seconds spent in the queue, over all joins since the last clearing.
    float RequestMatchDuration() const { return _requestMatchDuration; }
    void ClearRequestMatchTimestampMs();

    void SetMatchTips(std::vector<MatchTip> tips) { _tips = std::move(tips); }
    // The heaviest first, and those of one weight in a new order each time.
    std::vector<MatchTip> GetMatchTips() const;

    const IM_MATCHRESULT& MatchGroupData() const { return _matchGroupData; }
    void SetMatchGroupData(IM_MATCHRESULT result) { _matchGroupData = std::move(result); }
    const Property<bool>& IsMatchSuccess() const { return _isMatchSuccess; }
    // Adds the time since the join to the duration.
    void SetMatchSuccess(bool isSuccess);
    const Property<IM_MATCHFAILED>& FailedData() const { return _failedData; }
    void SetMatchFailed(std::string reason);

    // Whether the user is in the matched room's group.
    const Property<bool>& IsAddIMGroup() const { return _isAddIMGroup; }
    void SetIsAddImGrouop(bool isAdded) { _isAddIMGroup.Set(isAdded); }
    // Whether the message connection is up.
    const Property<bool>& IsConnectIM() const { return _isConnectIM; }
    void SetIMConnect(bool isConnected) { _isConnectIM.Set(isConnected); }

    bool IsShowConfirm() const { return _matchGroupData.needConfirm == 1; }
    // Until the server's deadline, with a second and a half of grace.
    float ConformLeftSecond() const;
    const IM_MATCHCONFIRM& ConfirmData() const { return _confirmData; }
    const Property<int>& ConfirmCount() const { return _confirmCount; }
    bool IsOwnConfirmed() const;
    void SetConfirmData(IM_MATCHCONFIRM confirmation);

    const IM_MATCHCANCEL& CancelMatchData() const { return _cancelMatchData; }
    const Property<bool>& IsCancelMatch() const { return _isCancelMatch; }
    // Ignored for any room but the matched one.
    void SetCancelMatch(IM_MATCHCANCEL cancellation);

    const Property<bool>& IsSelectElf() const { return _isSelectElf; }
    // All its players count as confirmed.
    void SetSeletElfData(const IM_SELECTSPRITE& pick);

private:
    void OnDestroy() override;

    int64_t _requestMatchTimestampMs = 0, _requestMatchSuccessTimestampMs = 0;
    float _requestMatchDuration = 0;
    std::string _matchId;
    std::vector<MatchTip> _tips;
    IM_MATCHRESULT _matchGroupData;
    IM_MATCHCANCEL _cancelMatchData;
    IM_MATCHCONFIRM _confirmData;
    Property<IM_MATCHFAILED> _failedData;
    Property<bool> _isConnectIM{true}, _isCancelMatch, _isMatchSuccess, _isAddIMGroup, _isSelectElf;
    Property<int> _confirmCount;
    bool _isMatchProcess = false;
};

} // namespace Tovrin
