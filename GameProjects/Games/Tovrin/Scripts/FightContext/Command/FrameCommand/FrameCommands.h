#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/FightResponses.h"
#include "fightsync/Core/IRuntimeCommand.h"
#include "fightsync/Core/RuntimeFrameCommand.h"
#include "framework/mvs/BaseCommand.h"

namespace Tovrin {

// The runtime asks for a snapshot after SyncGameProcessor has applied one: it goes on from the round on the board.
class GameRuntimeCommand : public Orbel::Kit::TBSFight::Core::IRuntimeCommand {
    void OnBuildLocalModel() override;
    Task<Orbel::Kit::TBSFight::Core::RemoteSnapshot> ReqRemoteSnapshotAsync(CancellationToken token) override;
};

// The battle predicts nothing and rolls nothing back, so its frames have only shows.
class SongFrameCommand : public Orbel::Kit::TBSFight::Core::RuntimeFrameCommand {
    void OnBuildPredictedData() final {}
    void OnBuildCredibleData() final {}
    void OnSnapshot() final {}
    void OnBuildFrameTempData() final {}
    void UndoToSnapshot() final {}
};

// The pick runs outside the runtime; its code is only reserved.
class SelectSpriteFrameCommand : public SongFrameCommand {
    void OnAddChildTasks() override {}
};

// Puts a round on the board, as soon as that is ready for it. The round's first event then starts it.
class RoundStartFrameCommand : public SongFrameCommand {
    void OnAddChildTasks() override;
    Task<> ShowPlayers(CancellationToken token);
    Task<> ReportRound(CancellationToken token);
};

class PlayerAnswerTimeoutFrameCommand : public SongFrameCommand {
    void OnAddChildTasks() override;
};

// Shows the result of the user's answer with that card.
class CommitAnswerFrameCommand : public BaseCommand<int, const CommitAnswerResponse&> {
    void ExecuteCore(int commitAnswerId, const CommitAnswerResponse& data) override;
};

} // namespace Tovrin
