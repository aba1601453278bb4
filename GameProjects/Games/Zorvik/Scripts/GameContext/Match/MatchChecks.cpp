/*
 * Answers three questions with yes or no: whether the player may team up on a level, whether a
 * match may start, and whether a room's message counts. The first two wait for other commands,
 * turn exceptions into a logged no, and tell the user about the obstacles they find. The third
 * answers at once from the state in memory, and OwnRoomCommand uses it as the gate for its
 * messages.
 */
#include "Zorvik/Scripts/GameContext/Match/MatchChecks.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonGameCommand/CommonApiCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/UpdateRes/CheckResVersionCommand.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"

namespace Zorvik {
namespace {

// The key of the text that says why not; none for a level that may be played.
std::optional<std::string> ObstacleTo(const LevelConfigData& level) {
    auto state = Game::Model<SelectGameModel>()->GetLevelData(level.LevelID);
    // A level without a stored state counts as locked. UnlockText is a language key like the
    // others, and the general text stands in where it is empty.
    if (!state || !state->IsUnlocked()) return level.UnlockText.empty() ? LanguageKey::LevelLocked : level.UnlockText;
    // Only 0 is an obstacle; any other number lets the level through.
    if (state->surplusChallengeTimes == 0) return LanguageKey::NoTriesLeft;
    return std::nullopt;
}

} // namespace

Task<bool> CheckEnableTeamUpCommand::ExecuteCore(const LevelConfigData* levelData, bool isCheckMic,
                                                 Held<BaseMediator> parent) {
    try {
        // Thrown inside the try, so that a missing level is logged and answered with false like
        // other errors.
        if (!levelData) throw Error("There is no level to team up on");
        // If the microphone is refused, the level is not examined and no toast is shown here. The
        // obstacle is looked up after this wait, so it reflects the state at that moment.
        if (isCheckMic && !co_await Game::Command<RequestMicPermissionCommand>(Token())->Execute()) co_return false;
        auto obstacle = ObstacleTo(*levelData);
        if (obstacle) Game::Command<ToastCommand>()->Execute(Languages::Get(*obstacle), parent);
        co_return !obstacle;
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return false;
    }
}

Task<bool> CheckEnableStartMatchCommand::ExecuteCore() {
    try {
        auto versions = co_await Game::Command<GetResourceVersionsCommand>(Token())->Execute(EGameName::Zorvik);
        if (!versions.IsSuccess()) {
            // Not awaited, because the dialog may stay open for long while the caller should have
            // its answer at once.
            Forget(ShowFailure(versions.AsFailure()));
            co_return false;
        }
        auto& [common, game] = versions.Value();
        if (Game::Command<CheckResVersionCommand>()->Execute(common.url, game.url, true)) co_return true;
        // Reached only when the versions were fetched and the resources are outdated. A failed
        // fetch or an exception leaves the player in the room.
        LeaveRoom();
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return false;
}

Task<> CheckEnableStartMatchCommand::ShowFailure(Failed failure) {
    if (failure.errorCode == AppTooOld) {
        // The game is closed only after this wait, so that the user can read why.
        co_await Game::Command<ShowDialogCommand>(Token())->Execute(failure.error, false,
                                                                    CommonLanguages::Get(ELanguageKey::Close), "");
        Game::Command<CloseGameToAppCommand>()->Execute(false, "");
    }
    Game::ToastText(failure.error);
}

bool CheckMatchIdCommand::ExecuteCore(const std::string& matchId) {
    // An empty id must be refused before the comparison below, where it would equal an empty id in
    // the model.
    if (matchId.empty()) {
        Log::Error(this, "matchId is null or empty!");
        return false;
    }
    if (ZorvikFightModel::HasBegun()) {
        Log::Warning(this, "already start fight!");
        return false;
    }
    return matchId == Game::Model<MatchModel>()->MatchData().matchId;
}

} // namespace Zorvik
