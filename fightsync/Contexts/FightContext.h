#pragma once
#include "fightsync/FightSyncModule.h"
#include "framework/mvs/BaseContext.h"

namespace Orbel::Kit::TBSFight::Contexts {

// How a game marks its classes. Only a class's first declaration counts.
struct AttrTBSFight {};
// The RuntimeFrameCommand for one code: Declare<DealFrameCommand>(AttrRuntiemFrameCmd(3)).
struct AttrRuntiemFrameCmd : AttrTBSFight {
    explicit AttrRuntiemFrameCmd(int frameCode) : FrameCode(frameCode) {}
    int FrameCode;
};
// The game's IRuntimeCommand.
struct AttrRuntimeCmd : AttrTBSFight {};

// The scope of one fight, with its FightConfigModel, FightModel and RemoteModel. A game derives its own, and drives it
// with the commands of ControlCommands.h and PushCommands.h. Overrides of the hooks must call these.
class FightContext : public BaseContext {
protected:
    // The game's classes, or FindTypesInCurrentAssembly<AttrTBSFight> of them; those without a mark are passed over.
    virtual TypeList GetAttributeTypes() const = 0;

    void OnCreate() override;
    void OnStart() override;

private:
    void AutoRegist();
};

} // namespace Orbel::Kit::TBSFight::Contexts
