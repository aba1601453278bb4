/*
 * Begins and leaves a battle. Starting puts a new fight context in place of the last and answers
 * with what its start command returns; leaving passes the reason to the controller and does not
 * wait.
 */
#include "Tovrin/Scripts/FightContext/Command/FightCommands.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "fightsync/Contexts/ControlCommands.h"
#include "foundation/Log.h"
#include "framework/mvs/Contexts.h"

namespace Tovrin {

Task<bool> StartFightCommand::ExecuteCore() {
    try {
        if (auto previous = FightManager::SongFightContext()) Contexts::Remove(previous);
        auto fight = Contexts::Add(BaseContext::Create<SongFightContext>(Context()));
        fight->Start();
        co_return co_await fight->GetCommand<Orbel::Kit::TBSFight::Contexts::StartCommand>()->Execute(-1, false);
    } catch (const std::exception& error) {
        // A failure in set-up or in the run itself reaches the caller as false.
        Log::Exception(error);
        co_return false;
    }
}

void EndFightCommand::ExecuteCore(EnumQuitGameReasonType reasonType) {
    Forget(FightController::Instance()->DisposeController(reasonType));
}

} // namespace Tovrin
