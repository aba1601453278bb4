#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "engine/core/Shared.h"
#include "engine/tasks/Cancellation.h"

namespace Zorvik {

class ZorvikFightModel;

// Puts the model and the screens where a snapshot's latest message would have left them, without its shows.
class SnapshotRefresh {
public:
    // When the phase that is shown ends; none if no message is due.
    using PhaseEnd = std::optional<int64_t>;

    // What goes on afterwards, as a countdown does, runs under the token.
    SnapshotRefresh(const GameSyncResponse& snapshot, CancellationToken token);
    // Raises an Error for a message that cannot be applied. A missing or unknown one is only logged.
    PhaseEnd RefreshViewByIMMsg();

private:
    PhaseEnd Refresh(const IM_GameStartInfo& info);
    PhaseEnd Refresh(const IM_PropUsedInfo& info);
    PhaseEnd Refresh(const IM_ChallengeFinishedInfo& info);
    PhaseEnd Refresh(const IM_DyingInfo& info);
    PhaseEnd Refresh(const IM_SelectSnippetInfo& info);
    PhaseEnd Refresh(const IM_StartSingInfo& info);
    PhaseEnd Refresh(const IM_SongquizProgressInfo& info);
    PhaseEnd Refresh(const IM_SingerProgressInfo& info);
    // A pick or a turn.
    PhaseEnd Refresh(const IM_PreparePlayCardInfo& info);

    void TakeState(const IM_GameDataInfo& baseInfo, const std::vector<std::string>& events);
    bool IsSameTurn(const IM_GameDataInfo& baseInfo) const;
    bool OpensChallenge() const;
    PhaseEnd ShowTable();
    void ShowChallenge(bool isCloseAllView);

    const GameSyncResponse& _snapshot;
    CancellationToken _token;
    Held<ZorvikFightModel> _model;
};

} // namespace Zorvik
