#pragma once
#include "fightsync/Core/FrameData.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Orbel::Kit::TBSFight::Contexts {

// Runs the fight from the frame after `num`, once StartFrameProsstorCommand lets it, and ends when the fight does:
// true when it was played to its end, false when it failed or its context ended.
class StartCommand : public BaseCommandResultAsync<bool, int, bool> {
    Task<bool> ExecuteCore(int num, bool isOver) override;
};

// Lets a started fight take frames; false before StartCommand.
class StartFrameProsstorCommand : public BaseCommandResult<bool> {
    bool ExecuteCore() override;
};

// Breaks the frame run, so that the fight re-aligns to a snapshot; false when neither a run nor a resync is under way.
class StopFrameProsstorCommand : public BaseCommandResult<bool> {
    bool ExecuteCore() override;
};

// Only waits for the fight's end, and then gives true.
class StopCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

// Goes on from a snapshot that the game has fetched itself. Where the fight stands at that very frame nothing is done,
// unless that is a prediction which `funcCheck` rejects. False when it could not be done.
class RestartWithSnapshotCommand : public BaseCommandResult<bool, int, bool, std::function<bool(const FrameData&)>> {
    bool ExecuteCore(int remoteSnapshotNum, bool isOver, std::function<bool(const FrameData&)> funcCheck) override;
    bool Restart(int remoteSnapshotNum, bool isOver);
};

} // namespace Orbel::Kit::TBSFight::Contexts
