/*
 * Checks and stores the classes with which a game runs its fight. The runtime command is made
 * once, at registration, while a frame command's class is only noted under its code and made anew
 * for each frame that asks for it.
 */
#include "fightsync/Contexts/FightConfigModel.h"
#include "foundation/Log.h"

namespace Orbel::Kit::TBSFight::Contexts {

namespace {

template <class... A> void LogError(const A&... parts) { Log::Error(FightLogTag, "FightConfigModel", parts...); }

} // namespace

void FightConfigModel::RegistSnapshotCommand(const TypeInfo& type) {
    if (_runtimeSnapshotCommand) return LogError("重复注册快照命令器");
    if (!type.DerivesFrom<IRuntimeCommand>())
        return LogError("注册远端的快照数据命令错误!必须是IRuntimeSnapshotCommand类型!!!");
    _runtimeSnapshotCommand = type.Create<IRuntimeCommand>();
}

void FightConfigModel::RegistRuntimeFrameCommand(int frameCode, const TypeInfo& type) {
    if (!type.DerivesFrom<RuntimeFrameCommand>())
        return LogError("注册帧处理器错误!该属性必须是RuntimeFrameCommand类型!!!");
    // An existing entry is left alone, so the first class for a code stays. The map keeps a
    // pointer, so the TypeInfo must outlive this model.
    if (!_runtimeFrameCommand.emplace(frameCode, &type).second) LogError("重复注册帧处理命令", frameCode);
}

Held<RuntimeFrameCommand> FightConfigModel::GetRuntimeFrameCmd(const FrameData& frameData, bool isAreayRun) const {
    // Asked first, so that the Error can name the unknown code.
    if (!IsRegistFrameCmd(frameData.Code())) throw Error(Format("没有注册该帧命令处理器, code: {0}", frameData.Code()));
    auto command = _runtimeFrameCommand.at(frameData.Code())->Create<RuntimeFrameCommand>();
    command->SetFrame(frameData, isAreayRun);
    return command;
}

void FightConfigModel::OnDestroy() {
    _runtimeSnapshotCommand = nullptr;
    _runtimeFrameCommand.clear();
}

} // namespace Orbel::Kit::TBSFight::Contexts
