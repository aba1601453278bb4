/*
 * Brings a test into a duel by commands instead of taps. Begin starts the game and calls Meet,
 * which prepares the match model, joins, waits for a rival and confirms; Pick and Reach then carry
 * the duel on.
 */
#include "Tovrin/Testing/DuelFixture.h"
#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

void DuelFixture::Begin(const std::string& questions) {
    StartAsRegular();
    Meet(questions);
}

void DuelFixture::Meet(const std::string& questions) {
    // Said before joining, so that the duel is made with these questions.
    Say("tovrin questions " + questions);
    ViewHelper::Remove<HomeMediator>();
    auto match = Game::Model<MatchModel>();
    match->Reset();
    match->SetIsMatchProcess(true);
    match->SetMatchId("match");
    Run<JoinMatchCommand>(0, "match");
    hand.WaitUntil([] { return FightManager::Instance()->IsRunning(); }, "no rival was found", 30);
    // Only now, with the fight running, is the room id read from the group data.
    Run<ConfirmMatchCommand>(match->MatchGroupData().roomId);
    Reach(EnumStateMachineType::FightSelectSpriteProgress);
}

void DuelFixture::Pick(int spriteId) {
    Await(FightManager::SongFightContext()->GetCommand<SelectedSpriteCommand>()->Execute(spriteId, true));
}

void DuelFixture::Reach(EnumStateMachineType state) {
    hand.WaitUntil([&] { return IsIn(state); }, "never in " + EnumName(state), 90);
}

void DuelFixture::Resync() {
    auto sync = FightController::Instance()->SyncGameProcessor();
    sync->TryReSyncGameContinueConnect();
    hand.WaitUntil([&] { return sync->syncGameType() == EnumSyncGameType::Synced; }, "no snapshot came");
    // Synced may be reported before the replay is through; this gives it time to finish.
    hand.Wait(0.5);
}

} // namespace Tovrin
