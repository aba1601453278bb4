#pragma once
#include "fightsync/Contexts/RemoteModel.h"
#include "framework/mvs/BaseCommand.h"

// They take a record of any type and answer a PushResult, as RemoteModel's pushes do; once the fight's processor has
// completed, FightOver.
namespace Orbel::Kit::TBSFight::Contexts {

class PushRemoteCommand : public BaseCommandResult<int, int, int, RawData, bool> {
    int ExecuteCore(int num, int code, RawData rawData, bool isIgnoreOutofQueue) override;
};

class PushRemoteOverCommand : public BaseCommandResult<int, int, int, RawData> {
    int ExecuteCore(int num, int code, RawData rawData) override;
};

class PushLocalCommand : public BaseCommandResult<int, int, RawData, bool> {
    int ExecuteCore(int code, RawData rawData, bool isIgnoreOutofQueue) override;
};

} // namespace Orbel::Kit::TBSFight::Contexts
