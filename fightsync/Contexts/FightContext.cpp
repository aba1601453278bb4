/*
 * Sets up the models of a fight and sorts the game's marked classes into the configuration. The
 * models are added on creation, because the registration on start already looks one of them up.
 */
#include "fightsync/Contexts/FightContext.h"
#include "fightsync/Contexts/FightConfigModel.h"
#include "fightsync/Contexts/FightModel.h"
#include "fightsync/Contexts/RemoteModel.h"
#include "framework/mvs/Contexts.h"

namespace Orbel::Kit::TBSFight::Contexts {

void FightContext::OnCreate() {
    AddModel<FightConfigModel>();
    AddModel<FightModel>();
    AddModel<RemoteModel>();
}

void FightContext::OnStart() {
    Keep(MVS::Contexts::Quitting().Subscribe([this] { Self()->Destroy(); }));
    AutoRegist();
}

void FightContext::AutoRegist() {
    auto config = GetModel<FightConfigModel>();
    for (auto& [type, declarations] : GetAttributeTypes()) {
        // any_cast gives null for a null pointer and for a mark of another exact type, so an
        // undeclared class and one marked with plain AttrTBSFight both pass through without
        // registering.
        const std::any* first = declarations.empty() ? nullptr : &declarations.front();
        if (std::any_cast<AttrRuntimeCmd>(first)) config->RegistSnapshotCommand(*type);
        if (auto* mark = std::any_cast<AttrRuntiemFrameCmd>(first))
            config->RegistRuntimeFrameCommand(mark->FrameCode, *type);
    }
}

} // namespace Orbel::Kit::TBSFight::Contexts
