/*
 * Leads the user from a found rival to the choice of a sprite, and announces a new season. A match
 * result is checked against the search in progress and stored; then its IM group is joined, with
 * retries until the confirmation ends, and the fight controller is initialised only after a
 * successful join. Confirmation, cancellation and failure are handed to MatchModel. The tasks that
 * wait check their conditions again afterwards, because the match or season may have changed
 * meanwhile.
 */
#include "Tovrin/Scripts/FightContext/Network/IMCommand/MatchMessageCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/im/TIMService.h"

namespace Tovrin {

namespace {

// Needs both the configuration row and the idle animation among the assets, whose name is the
// sprite's Code followed by the animation type's name.
bool CanShowSprite(int spriteId) {
    auto sprite = FightManager::ConfigTable()->ElfSpriteTables().ValueOr(spriteId);
    return sprite && Assets::Contains(sprite->Code + EnumName(EElfAnimationType::_idle));
}

// False when a player is left with none.
bool KeepUsableSprites(IM_SELECTSPRITE& pick) {
    // Filters in place and stops at the first player left with nothing, so after false the later
    // lists may be unfiltered and the pick must not be used. A pick without players gives false
    // too.
    for (auto& player : pick.players) {
        std::erase_if(player.availableSpriteIds, std::not_fn(CanShowSprite));
        if (player.availableSpriteIds.empty()) return false;
    }
    return !pick.players.empty();
}

// The room that has been found, or in which the battle runs.
bool IsOwnRoom(int roomId) {
    auto battle = FightManager::Instance();
    // A running battle decides alone, even if the match data names another room. Without one,
    // matching must be in progress, have succeeded and name this room.
    if (battle && battle->IsRunning()) return battle->RoomInfoModel()->RoomId() == roomId;
    auto match = Game::Model<MatchModel>();
    return match->IsMatchProcess() && match->IsMatchSuccess().Value() && match->MatchGroupData().roomId == roomId;
}

} // namespace

void MatchResultCommand::OnMessage(const IM_MATCHRESULT& result, const TIMServerMessage&) {
    // A repeat would start the confirmation over, and a second battle.
    if (IsOwnRoom(result.roomId)) return;
    auto match = Game::Model<MatchModel>();
    // The result belongs to a search that is no longer awaited. Only its room is left; the current
    // match is not touched.
    if (!match->IsWaitingFor(result.matchId)) {
        Log::Warning(this, "不是最新匹配 currentMatchId:" + match->MatchId() + " imMatchId:" + result.matchId);
        return LeaveRoom(result.roomId);
    }
    // Without a group id there is nothing to join, so the room is left and the match is marked as
    // failed.
    if (result.imGroupId.empty()) {
        Log::Error(this, "imGroupId is null!");
        LeaveRoom(result.roomId);
        return match->SetMatchSuccess(false);
    }
    // Data and success must both be stored before JoinRoom starts, since IsOwnRoom reads them and
    // would otherwise end the attempt. The data goes first, so whoever observes the success finds
    // the room.
    match->SetMatchGroupData(result);
    match->SetMatchSuccess(true);
    if (auto focus = Launcher::Model<ApplicationFocusModel>(); focus && !focus->HasFocus())
        Game::Service<Kesto::Kit::TIM::TIMService>()->ShowAndroidNotification(Game::Text(LanguageKey::RivalFound),
                                                                              Game::Text(LanguageKey::ConfirmYourDuel));
    Forget(JoinRoom(result));
}

// Takes the result by value, because the task goes on after the handler that received the message
// has returned.
Task<> MatchResultCommand::JoinRoom(IM_MATCHRESULT result) {
    constexpr double RetrySeconds = 0.5;
    auto token = Game::Token();
    // The condition stands at the end, so one attempt is made even if the confirmation time is
    // already over.
    do {
        auto joined = co_await Game::Command<JoinIMGroupCommand>(token)->Execute(result.imGroupId);
        // The room is tested again because the match may have been dropped while the join was
        // pending.
        if (joined.code == 0 && IsOwnRoom(result.roomId)) {
            Game::Model<MatchModel>()->SetIsAddImGrouop(true);
            co_return FightController::Instance()->InitController();
        }
        // The group was joined but the room is no longer the user's, so another attempt is
        // pointless and the group is quit below.
        if (joined.code == 0) break;
        Log::Warning(this, "JoinIMGroup failed:", joined);
        // Joins that fail at once are repeated about twice a second until confirmEndTime.
        co_await Wait::Seconds(RetrySeconds, token);
    } while (IsOwnRoom(result.roomId) && TimeHelper::TimestampMs() < result.confirmEndTime);
    // A join that the host has not answered may have come about.
    Forget(Game::Command<QuitIMGroupCommand>()->Execute(result.imGroupId));
    LeaveRoom(result.roomId);
}

void MatchConfirmCommand::OnMessage(const IM_MATCHCONFIRM& confirmation, const TIMServerMessage&) {
    // A confirmation for another room is dropped.
    if (IsCurrentRoom(confirmation.roomId)) Game::Model<MatchModel>()->SetConfirmData(confirmation);
}

void MatchCancelCommand::OnMessage(const IM_MATCHCANCEL& cancellation, const TIMServerMessage&) {
    Game::Model<MatchModel>()->SetCancelMatch(cancellation);
}

void MatchFailedCommand::OnMessage(const IM_MATCHFAILED& failure, const TIMServerMessage&) {
    Game::Model<MatchModel>()->SetMatchFailed(failure.reason);
}

void SelectSpriteCommand::OnMessage(const IM_SELECTSPRITE& pick, const TIMServerMessage& envelope) {
    if (!IsCurrentRoom(envelope.roomId)) return;
    // The context is null when there is no battle, and the models below are reached through it.
    auto fight = FightManager::SongFightContext();
    if (!fight) return Log::Warning(this, "There is no battle to pick a sprite for");
    // A repeat, or one that comes after the first round, would pull the battle back.
    auto choice = fight->GetModel<ChooseCharacterModel>();
    // Passes only while no pick has been stored and the first round has not yet brought its
    // players.
    if (!choice->SelectSpriteData().players.empty() || !FightManager::RoomInfoModel()->UserInfos().empty()) return;
    Apply(pick);
}

void SelectSpriteCommand::Apply(const IM_SELECTSPRITE& pick) {
    // The filter works on a copy: MatchModel gets the pick as it was sent, and the choice only the
    // sprites that can be shown.
    auto usable = pick;
    bool canPick = KeepUsableSprites(usable);
    Game::Model<MatchModel>()->SetSeletElfData(pick);
    if (!canPick) {
        Log::Error("SelectSpriteCommand", "无可选择精灵！");
        return Forget(CloseBrokenGame());
    }
    // Stored before the switch, so the state that shows the choice finds its sprites.
    FightManager::SongFightContext()->GetModel<ChooseCharacterModel>()->SetSelectElfData(usable);
    FightController::Instance()->ExecuteSwitchState(EnumStateMachineType::FightSelectSpriteProgress);
}

void SeasonStartCommand::OnMessage(const IM_SEASONSTART& season, const TIMServerMessage&) {
    auto user = Game::Model<UserGameModel>();
    // With season 5 known, a message for 5 or 4 is logged and dropped, and 6 goes on.
    if (int known = user->SeasonInfo().seasonId; known >= season.seasonId)
        return Log::Error(this, "服务器下发新赛季开始，赛季Id <= 本地Id, seasonId:", season.seasonId,
                          "  localSeasonId:", known);
    // The task starts only if the model accepts the season.
    if (user->AnnounceSeason(season.seasonId)) Forget(Announce(season));
}

Task<> SeasonStartCommand::Announce(IM_SEASONSTART season) {
    // The dialog waits until the home view exists and has settled, however long that takes.
    co_await Wait::Until(
        [] {
            auto home = ViewHelper::GetMediator<HomeMediator>();
            return home && home->IsSettled();
        },
        Game::Token());
    // The season may have become known during the wait, and then there is nothing left to
    // announce.
    if (Game::Model<UserGameModel>()->SeasonInfo().seasonId >= season.seasonId) co_return;
    try {
        co_await Game::Command<ShowDialogCommand>()->Execute(season.tips.GetTip(), false,
                                                             Game::Text(LanguageKey::GotIt), "");
    } catch (const std::exception& error) {
        // A dialog that fails is only logged, so the game is still closed below. The wait stands
        // outside the try, so an exception from it ends the task without closing.
        Log::Exception(error);
    }
    Launcher::Command<CloseGameToAppCommand>()->Execute(false, "");
}

} // namespace Tovrin
