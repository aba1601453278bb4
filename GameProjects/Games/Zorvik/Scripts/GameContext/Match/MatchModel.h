#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Match/MatchMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "framework/mvs/ContextItem.h"

namespace Zorvik {

struct LevelConfigData;

// PENDING: the status, the members' changes and the messages.
class MatchModel : public BaseModel {
public:
    // The least seconds between a match and the fight's first screen.
    static constexpr float _MATCH_SUCCESS_MIN_WAIT_TIME = 1;

    // From the host app, until a screen has used them.
    const std::string& InviteTargetInfo() const { return _inviteTargetInfo; }
    void SetInviteTargetInfo(std::string info) { _inviteTargetInfo = std::move(info); }
    const std::string& AcceptMatchId() const { return _acceptMatchId; }
    void SetAcceptMatchId(std::string matchId) { _acceptMatchId = std::move(matchId); }

    // The room, and its level: a row of Tables, or null.
    const PostMatchResponseData& MatchData() const { return _matchData; }
    void SetMatchData(PostMatchResponseData data) { _matchData = std::move(data); }
    const LevelConfigData* SelectLevelData() const { return _selectLevelData; }
    void SetSelectLevelData(const LevelConfigData* level) { _selectLevelData = level; }

    const IM_MatchSuccess& MatchSuccessData() const { return _matchSuccessData; }
    void SetMatchSuccessData(IM_MatchSuccess data) { _matchSuccessData = std::move(data); }
    // In real seconds since the start.
    float MatchSuccessTime() const { return _matchSuccessTime; }

private:
    std::string _inviteTargetInfo, _acceptMatchId;
    const LevelConfigData* _selectLevelData = nullptr;
    PostMatchResponseData _matchData;
    IM_MatchSuccess _matchSuccessData;
    float _matchSuccessTime = 0;
};

} // namespace Zorvik
