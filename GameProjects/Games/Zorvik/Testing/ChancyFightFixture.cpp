#include "Zorvik/Testing/ChancyFightFixture.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Moves/GoodPlayer.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightConnection.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "foundation/TimeHelper.h"
#include <algorithm>

namespace Zorvik {
namespace {

// Who is there, ready and heard, and on which level.
std::string Describe(const PostMatchResponseData& room) {
    // This is a copy, so the room stays as it is. Users are written in the order of the list, so
    // two rooms with the same users in another order give different texts.
    auto text = room.levelId;
    for (auto& one : room.users)
        text += Format(", {} {}{}{}", one.user.userId, one.joinStatus, one.isPrepare, one.voiceStatus);
    return text;
}

} // namespace

ChancyFightFixture::ChancyFightFixture() {
    WatchSeat();
    witness.Always(
        "a fight on the server is on the screen, or the person knows why not", [this] { return IsFightKnown(); }, 15);
    // After a lost message a singer card stays until its own end. Asleep, the game cannot know.
    witness.Always(
        "nobody hears a player whose fight is over on the server",
        [this] {
            // Without a model there is no fight to judge, and one marked as a guide is exempt.
            bool isOver = Model() && !Model()->IsNewGuide && !IsRunningOnServer();
            return !isOver || !world.host.Focused().Value() || !world.host.voice.MicrophoneOn();
        },
        40);
    witness.Always("nobody hears a take while the app sleeps", [this] {
        // With the app in front the rule always holds. Otherwise it holds only if there is no
        // microphone service or the microphone is not locked.
        auto microphone = Game::Service<Microphone>();
        return world.host.Focused().Value() || !microphone || !microphone->IsLocked();
    });
    witness.Always("a show is reported to a server that waits for that", [this] { return IsShowReported(); }, 2);
    witness.Always(
        "a table at rest is the server's",
        [this] {
            // Away from the table the text stays empty and the rule holds. Throwing the
            // differences instead of returning false puts the values that differ into the failure.
            auto differences = IsAtTable() ? DifferencesFromServer() : "";
            if (!differences.empty()) throw Error(differences);
            return true;
        },
        1);
    // The same total is kept in two places, which must change together: 130 in one and still 100
    // in the other breaks the rule.
    witness.Always("no blow is in the model by halves", [] {
        auto model = Model();
        return !model || !model->BossData || model->IsNewGuide ||
               model->BaseInfo.boss.deductedHpTotal == model->BossData->TotalDeductedHp;
    });
}

// Once the fight is over on the server, the person may stay at the settlement for as long as they like.
void ChancyFightFixture::WatchSeat() {
    // A server that is slow to answer, or whose message was lost, is asked again within that time.
    constexpr double SlowAnswers = 12;
    // Wraps a condition so that it is not tested before the game has a context, while the host is
    // offline, or while the fight is still on the screen but over on the server. That last
    // exemption also lets the conditions below call Server() whenever there is a fight context, as
    // it throws without a running fight.
    auto watch = [this](const char* truth, std::function<bool(const std::string& roomOnScreen)> holds) {
        auto seesRoom = [] { return Game::Model<SelectGameModel>()->Status() != ESelectGameStatus::SelectLevel; };
        witness.Always(
            truth,
            [=, this] {
                if (!Game::Context() || !world.host.Online().Value()) return true;
                if (Fight::Context() && !IsRunningOnServer()) return true;
                // The room is empty in a fight and at the level selection, so each condition has
                // to say what an empty one means for it.
                return holds(!Fight::Context() && seesRoom() ? Game::Model<MatchModel>()->MatchId() : "");
            },
            SlowAnswers);
    };
    // No team on the server counts as an empty id, which matches a screen without a room.
    watch("the server's room is that of the screen", [this](auto& room) {
        auto* team = StandIn().teams.Current();
        return Fight::Context() || (team ? team->matchId : "") == room;
    });
    watch("the team is the server's", [this](auto& room) {
        auto* team = StandIn().teams.Current();
        // A room on one side only is left to the rule above; here both must exist to be compared.
        if (room.empty() || !team) return true;
        auto shown = Describe(Game::Model<MatchModel>()->MatchData());
        auto known = Describe(team->Snapshot().As<PostMatchResponseData>());
        if (shown != known) throw Error(Format("{} instead of {}", shown, known));
        return true;
    });
    watch("a search on the server is one on the screen", [this](auto& room) {
        auto* team = StandIn().teams.Current();
        bool isSearching = team && team->phase == StandIns::CatBand::Team::Phase::Searching;
        // The equality works both ways: a search known to the server alone fails, and so does one
        // shown on the screen alone.
        return room.empty() || isSearching == (Game::Model<SelectGameModel>()->Status() == ESelectGameStatus::Match);
    });
    watch("a guest who reads that they are ready is taken into the fight", [](auto&) {
        return !Setup::IsVisible("Not yet") || Game::Model<MatchModel>()->IsAwaited(TimeHelper::TimestampMs());
    });
    watch("the voice room is that of the screen", [this](auto& room) {
        auto* team = StandIn().teams.Current();
        auto wanted = Fight::Context() ? Server().pairing.trtcRoomId : room.empty() || !team ? "" : team->VoiceRoom();
        return world.host.voice.RoomId() == wanted;
    });
    watch("the message group is that of the screen", [this](auto&) {
        auto groups = world.host.messages.Groups();
        // The whole set is compared, so a group left over from before fails too. Outside a fight
        // there must be none, even in a team's room.
        return Fight::Context() ? groups == std::set{Server().pairing.room.groupId} : groups.empty();
    });
}

// A fight must be at its open table before the key is tried. IsHomeFree is false during a fight,
// so it can only serve for the other case.
void ChancyFightFixture::TryBack() {
    hand.Wait(1);
    // Nor does the key do anything at home.
    if (Fight::Context() ? IsAtTable() : !IsLoading() && !IsHomeFree())
        ExpectAnAnswerToBack({"PopupPurchaseItemView", "ReceiveAwardView", "UnLockLevelView", "PopupOptionsView",
                              "MessageBoxView", "MatchSuccessBg", "InitLoadingView"});
}

// Also refreshes _hasBeenGivenUp for as long as there is a fight manager. Once that is gone the
// last value stands, so a fight that was given up still counts as known after its screen has
// closed.
bool ChancyFightFixture::IsFightKnown() {
    auto& host = world.host;
    bool isPlaying = host.Online().Value() && host.Focused().Value() && !host.Game().Value().empty();
    // The game has said so.
    if (auto fight = FightManager::Ins()) _hasBeenGivenUp = fight->Connection()->IsReconnectTimeout();
    return !isPlaying || !IsRunningOnServer() || Fight::Context() || _hasBeenGivenUp;
}

// Holds where nothing is awaited or not all has been shown yet. Otherwise one of the requests must
// carry exactly the awaited params.
bool ChancyFightFixture::IsShowReported() {
    auto callback = HasShownAll() ? Server().AwaitedCallback() : "";
    return callback.empty() || std::ranges::any_of(Requests("event/callback"),
                                                   [&](auto& report) { return report.Text("params") == callback; });
}

// The order matters: IsRunningOnServer comes before the calls of Server(), which throws without a
// fight, and the game screen is checked before the manager is used.
bool ChancyFightFixture::HasShownAll() {
    return world.host.Online().Value() && world.host.Focused().Value() && IsRunningOnServer() && !Server().IsPaused() &&
           FightScreens::Game() && !FightManager::Ins()->Connection()->IsReconnectTimeout() &&
           !FightManager::Ins()->IsShowing() && FightMessageModel::Ins()->NewestMsgSeq() == Server().LastNumber();
}

bool ChancyFightFixture::IsAtTable() {
    return HasShownAll() && IsAtRest() &&
           (Server().CurrentPhase() == Phase::Pick || Server().CurrentPhase() == Phase::Turn);
}

// The condition is tested before the first tap, so a walk that has already arrived touches
// nothing. Retry goes before the given keys, and a round makes one successful tap at most.
void ChancyFightFixture::WalkUntil(const std::function<bool()>& holds, const std::vector<std::string>& keys) {
    for (double end = frame.RealTime() + 90; !holds(); hand.Wait(0.7)) {
        if (frame.RealTime() > end) throw Error("There is no way on. " + Screen());
        if (!TapIfFree("Retry")) TapFirstFree(keys);
    }
}

void ChancyFightFixture::WalkIntoFight() {
    Say("zorvik search quick");
    // The first free key wins, so the home's StartGameButton comes last and a key further along is
    // preferred to it.
    WalkUntil([this] { return IsRunningOnServer(); }, {"Find a partner", "ChallengeModeButton", "StartGameButton"});
}

void ChancyFightFixture::WalkIntoSave() {
    WalkUntil([] { return Setup::IsVisible("LoadInviteBtn"); }, {"Save", "SavedGameButton"});
    // The condition itself does the tapping and holds as soon as a tap has succeeded, so the
    // invitation is loaded once. With no keys given, only Retry is tapped besides.
    WalkUntil([this] { return TapIfFree("LoadInviteBtn"); }, {});
    hand.See("ReadyBg", 30);
    WalkUntil([this] { return IsRunningOnServer(); }, {"RightButton", "MatchBtn"});
}

void ChancyFightFixture::WalkHome() {
    std::vector<std::string> keys{"Quit",        "Retry",       "Btn_SkipGuide",
                                  "LeftButton",  "RightButton", "CenterBigButton",
                                  "CloseButton", "MaskBtn",     "ContinueButton"};
    for (double end = frame.RealTime() + 90; !IsHomeFree(); hand.Wait(0.7)) {
        if (frame.RealTime() > end) throw Error("There is no way home. " + Screen());
        if (world.host.screen.AnswerDialog(true)) continue;
        dice.Shuffle(keys);
        // Back is pressed in three of ten rounds without trying a key, and in the others only if
        // no key was free. The shuffle before it varies which of several free keys is taken.
        if (dice.Chance(0.3) || !TapFirstFree(keys)) world.host.PressBack();
    }
}

// A start button that is visible but covered at its centre does not count, so an open popup means
// that the home is not free.
bool ChancyFightFixture::IsHomeFree() {
    if (!Game::Context() || Fight::Context()) return false;
    return std::ranges::any_of(Setup::FindVisible("StartGameButton"),
                               [](auto key) { return !Setup::CoverOf(*key, Gestures::CenterOf(key)); });
}

// True means that the good player had a move, not that the screen let it be made.
bool ChancyFightFixture::TryMove() {
    auto move = GoodPlayer::NextMove(world);
    if (move) TryToMake(*move);
    return move.has_value();
}

bool ChancyFightFixture::TapFirstFree(const std::vector<std::string>& keys) {
    return std::ranges::any_of(keys, [this](auto& key) { return TapIfFree(key); });
}

} // namespace Zorvik
