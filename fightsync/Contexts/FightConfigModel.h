#pragma once
#include "fightsync/Core/IRuntimeCommand.h"
#include "fightsync/Core/RuntimeFrameCommand.h"
#include "framework/mvs/ContextItem.h"
#include <map>

namespace Orbel::Kit::TBSFight::Contexts {

// Which of a game's classes run its fight. A class of the wrong kind, or a second one, is logged and left out.
class FightConfigModel : public BaseModel {
public:
    // Makes the fight's runtime command.
    void RegistSnapshotCommand(const TypeInfo& type);
    // Absent until then.
    const Held<IRuntimeCommand>& RuntimeSnapshotCommand() const { return _runtimeSnapshotCommand; }

    void RegistRuntimeFrameCommand(int frameCode, const TypeInfo& type);
    bool IsRegistFrameCmd(int code) const { return _runtimeFrameCommand.contains(code); }
    // A new command; raises an Error for a code without a class.
    Held<RuntimeFrameCommand> GetRuntimeFrameCmd(const FrameData& frameData, bool isAreayRun) const;

protected:
    void OnDestroy() override;

private:
    Held<IRuntimeCommand> _runtimeSnapshotCommand;
    std::map<int, const TypeInfo*> _runtimeFrameCommand;
};

} // namespace Orbel::Kit::TBSFight::Contexts
