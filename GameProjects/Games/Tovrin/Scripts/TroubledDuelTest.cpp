#include "Tovrin/Moves/GoodPlayer.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoomActions.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SongQuizMediator.h"
#include "Tovrin/Testing/DuelFixture.h"
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/controls/Control.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ChancyFixture.h"
#include "setup/testing/Storm.h"

// Duels from the home and back, by taps alone, while chance interferes. OSTREL_SEED gives other chances; among them,
// every tenth troubled duel has all its rounds.
namespace Tovrin {
namespace {

class ChancyDuelFixture : public ChancyFixture<DuelFixture> {
protected:
    // The duel's loop waits this long between two looks, so the storm blows once in each of its
    // beats.
    static constexpr double Glance = Setup::Storm::Beat;

    // What the server and the host hold, the user sees; what the board shows is the server's. The patience is for a
    // network that has just come back, and on the board for lost messages: a battle notices after 40 s that it stands.
    void SetUp() override {
        ChancyFixture::SetUp();
        auto always = [this](const char* truth, auto holds, double patience) {
            // Nothing is demanded while the network is off, since the client cannot learn then
            // what the server holds. The condition outlives this call, so it keeps its own copy of
            // the check.
            witness.Always(truth, [=, this] { return !world.host.Online().Value() || holds(); }, patience);
        };
        auto hasBattle = [] { return FightManager::Instance() && FightManager::Instance()->IsRunning(); };
        auto isMatching = [] { return Game::Context() && Game::Model<MatchModel>()->IsMatchProcess(); };
        always(
            "a duel on the server has its battle here", [=, this] { return !Server().CurrentDuel() || hasBattle(); },
            12);
        always(
            "a message group has its match or battle",
            [=, this] { return world.host.messages.Groups().empty() || hasBattle() || isMatching(); }, 12);
        always(
            "the player is in one room at most, and in the battle's voice room", [this] { return IsInOneRoom(); }, 12);
        always(
            "nobody hears a player whose duel is over on the server",
            [=, this] { return Server().CurrentDuel() || !world.host.voice.MicrophoneOn(); }, 12);
        always("some key can be tapped", [this] { return IsAnyKeyAlive(); }, 60);
        always("the board's totals, sprites and round are the server's", [this] { return IsBoardTrue(); }, 45);
        always("the home's rank and number of duels are the server's", [this] { return IsHomeTrue(); }, 45);
    }

    // Each of these is the battle noticing the trouble, or a request that met it.
    void AllowNoticedTrouble() {
        for (auto noticed : {"消息序号间隔超时", "IM事件消息序列", "帧序列/数据异常", "触发重连", "抛弃该事件",
                             "不匹配", "倒计时计算异常", "异常返回", "被取消", "失败: ", "抓回战斗",
                             "QuitIMGroup failed", "Failed to load image"})
            AllowError(noticed);
    }

    // A voice room without a battle is as wrong as the room of another battle. Message groups are
    // only counted here; whether one has its match or battle is a condition of its own.
    bool IsInOneRoom() {
        auto battle = FightManager::RoomInfoModel();
        auto voiceRoom = world.host.voice.RoomId();
        bool isVoiceOwn = voiceRoom == (battle ? battle->RoomData().trtcRoomId : "");
        return isVoiceOwn && world.host.messages.Groups().size() <= 1;
    }

    // A look at all keys takes long, so there are few.
    bool IsAnyKeyAlive() {
        constexpr double Pause = 3;
        if (frame.RealTime() < _keysSeenAt + Pause) return _areKeysAlive;
        _keysSeenAt = frame.RealTime();
        auto isAlive = [](auto& handler) {
            auto& [key, place] = handler;
            auto control = key->template Get<Control>();
            // A key counts only if it has a control that reacts and nothing covers the place where
            // it would be tapped. One such key on the whole screen is enough.
            return control && control->Reacts() && !Setup::CoverOf(*key, place);
        };
        auto& screen = world.host.screen;
        // While the game is closed, or a dialog or page of the host is open, the game's own keys
        // do not matter and the check passes.
        bool isHosts = !Game::Context() || screen.Dialog().Value() || !screen.Pages().empty();
        return _areKeysAlive = isHosts || std::ranges::any_of(Setup::VisibleHandlers(), isAlive);
    }

    StandIns::TovrinStandIn& Server() { return world.games.Get<StandIns::TovrinStandIn>(); }

    bool IsHomeTrue() {
        // Without a home, or on a first entry, there is nothing to compare, and that passes as
        // true.
        if (!ViewHelper::GetMediator<HomeMediator>() || Game::Model<UserGameModel>()->IsFirstEnter()) return true;
        auto& shown = Game::Model<UserGameModel>()->SeasonInfo().userSeasonLevel;
        // The server's side is worked out from its points, so a client that has the right level
        // but old stars or progress still fails.
        auto rank = StandIns::SongQuiz::Standing::Of(Server().User().season.points);
        return shown.levelId == rank.levelId && shown.stars == rank.stars &&
               shown.currentProgressValue == rank.currentProgressValue &&
               Game::Model<UserGameModel>()->PlayNum() == Server().User().playNum;
    }

    bool IsBoardTrue() {
        using enum StandIns::SongQuiz::Duel::Phase;
        auto* duel = Server().CurrentDuel();
        auto board = ViewHelper::GetMediator<SongQuizMediator>();
        // The board is compared only while it stands and the duel is under way and past the choice
        // of sprites. Anything else passes.
        if (!duel || duel->CurrentPhase() == Pick || !duel->IsUnderWay() || !board || !board->View()) return true;
        auto& top = *board->View()->TopPanel;
        auto isTrue = [](const auto& tally, Ref<PlayerInfoUI> corner, EnumTeamCamp side) {
            auto player = Board::Player(side);
            // The board is known to stand here, so a missing player is a failure and not a reason
            // to pass.
            if (!player || corner->ScoreText->GetText() != std::to_string(tally.total)) return false;
            // In a newer mood the rival wears what only the next version knows.
            int shown = player->SkeletonSpriteData.Value()->Id;
            return shown == int(tally.sprite) || shown > StandIns::SongQuiz::SpriteCount;
        };
        auto& scores = duel->Scores();
        return FightManager::RoomInfoModel()->RoundsId() == scores.Round() &&
               isTrue(scores[StandIns::SongQuiz::UserSeat], top.LeftPlayerInfoUi, EnumTeamCamp::LeftSolo) &&
               isTrue(scores[StandIns::SongQuiz::RivalSeat], top.RightPlayerInfoUi, EnumTeamCamp::RightSolo);
    }

    // A step on the way from the matching screen to the details, if there is one to take.
    void GoOn() {
        // A move in the duel goes before the other keys, and a call does one thing at most. If
        // nothing is free it does nothing, and the caller tries again later.
        if (auto move = GoodPlayer::NextMove()) return move->make(hand);
        for (auto key : {"ConfirmBtn", "Btn_GoOn"})
            if (TapIfFree(key)) return;
    }
    void WalkTo(const std::string& screen) {
        // A failed assertion ends only this function, so callers wrap the walk in
        // ASSERT_NO_FATAL_FAILURE to stop as well.
        for (double end = frame.RealTime() + 120; !Setup::IsVisible(screen); hand.Wait(2 * Glance)) {
            ASSERT_LT(frame.RealTime(), end) << "There is no way on.\n" << Screen();
            // A dialog is answered before the keys are tried. After one tap the loop waits two
            // beats, so that the screen can change before the next look.
            if (world.host.screen.AnswerDialog(true) || TapIfFree("Btn_Match") || TapIfFree("Btn_Skip")) continue;
            GoOn();
        }
    }

private:
    double _keysSeenAt = 0;
    bool _areKeysAlive = true;
};

class TroubledDuelTest : public ChancyDuelFixture, public testing::WithParamInterface<int> {
protected:
    static std::vector<std::string> Actions() {
        using namespace RoomActions;
        return {MatchResult, MatchConfirm, MatchCancel, SelectSprite, RoundStart, RoundStart,   GameEvents,
                GameEvents,  GameEvents,   GameEvents,  GameEvents,   GameOver,   AnswerTimeout};
    }
    void MakeTrouble(Setup::Storm& storm) {
        storm.Blow();
        // Drawn once a beat, so that it stays rare: over 1000 beats of a duel the chance is 1 -
        // 0.9997^1000, about 26 %.
        if (Server().CurrentDuel() && dice.Chance(0.0003)) storm.Make("tovrin rival leaves");
    }

    void Play() {
        // The user acts in 8 % of the beats, and only while the game has the focus. In 2.4 % (0.08
        // * 0.3) the second card is tried, be it right or wrong. Otherwise, or if that card is not
        // free, the user goes on as GoodPlayer would.
        if (!world.host.Focused().Value() || !dice.Chance(0.08)) return;
        if (!dice.Chance(0.3) || !TapIfFree("AnswerItemId_2")) GoOn();
    }

    // While both sides wait for the user's answer, there must be a card to tap.
    bool AreCardsDead() {
        using enum EnumStateMachineType;
        auto* duel = Server().CurrentDuel();
        // The server must await the user, the network be up, the battle be in a state of answering
        // and both count the same round. Only then does the lack of a move mean dead cards and not
        // a client that is still catching up.
        return duel && duel->AwaitsUser() && world.host.Online().Value() &&
               (IsIn(FightAnswerQuestionsProgress) || IsIn(FightCommitAnswerWaitFinishProgress)) &&
               FightManager::RoomInfoModel()->RoundsId() == duel->Scores().Round() && !GoodPlayer::NextMove();
    }

    void ExpectServersTotals(const FightDetailsView& details) {
        // Stops here if nothing was booked, because an empty list has no front to read.
        ASSERT_FALSE(Server().User().duels.empty());
        // The details are held against the booked duel, since the running one may be gone from the
        // server by now.
        auto& booked = Server().User().duels.front();
        EXPECT_EQ(details.SelfDetailsItem->TextText_Score->GetText(), std::to_string(booked.total));
        EXPECT_EQ(details.OtherDetailsItem->TextText_Score->GetText(), std::to_string(booked.rivalsTotal));
    }

    void NoteState() {
        auto state = FightManager::Instance()->CurrentProgress();
        // The exchange stores the new state and gives back the old, so the story gets a line only
        // when the state changes. The end of a battle is such a change too.
        if (std::exchange(_state, state) != state) witness.Note(state ? EnumName(*state) : "no battle");
    }

private:
    std::optional<EnumStateMachineType> _state;
};

TEST_P(TroubledDuelTest, EndsWithTheServersTotalsOrAtHomeWithAReason) {
    AllowNoticedTrouble();
    // Six parameters for each setting keep the seeds apart: setting 0 runs 0 to 5, and setting 1
    // runs 6 to 11, with 9 as a whole duel.
    int seed = GetParam() + 6 * Testing::Setting("OSTREL_SEED", 0);
    // Must come before the first draw from the dice, or the same seed would not give the same run.
    Seed(seed);
    if (bool isWhole = seed % 10 == 9; !isWhole) Say("tovrin questions guide emoji ai");
    Say(Format("tovrin rival sprite {}", dice.Range(1, 13)));
    StartAsRegular();
    ASSERT_NO_FATAL_FAILURE(WalkTo("MatchView"));

    Setup::Storm storm(world, witness, dice, Actions());
    // The storm holds off for up to 20 s after the matching screen, so that trouble begins at a
    // different stage in each run.
    double calmUntil = frame.RealTime() + dice.Range(0, 20), aliveAt = 0;
    auto isHome = [] { return bool(ViewHelper::GetMediator<HomeMediator>()); };
    // A mediator that exists but is not visible does not count, so the loop goes on until the
    // details can be seen.
    auto details = [] {
        auto screen = ViewHelper::GetMediator<FightDetailsMediator>();
        return screen && screen->Visible() ? screen : nullptr;
    };
    for (double end = frame.RealTime() + 500; !isHome() && !details(); hand.Wait(Glance)) {
        ASSERT_LT(frame.RealTime(), end) << "It does not end.\n" << witness.Story() << Screen();
        // Renewed at each look that finds no dead cards, so the assertion below fails only if they
        // stay dead for 4 s on end. A short lag between the server and the screen is forgiven.
        if (!AreCardsDead()) aliveAt = frame.RealTime();
        ASSERT_LT(frame.RealTime() - aliveAt, 4) << "The cards are dead.\n" << witness.Story() << Screen();
        NoteState();
        if (frame.RealTime() > calmUntil) MakeTrouble(storm);
        Play();
    }
    SCOPED_TRACE(witness.Story());
    // Who lands at the home without details must have been told why, by a toast less than 3 s old.
    if (!details()) EXPECT_LT(frame.RealTime() - witness.LastToastAt(), 3) << "No reason was given.";

    // What follows checks the state in which the client settles, so the trouble ends first and the
    // client gets time to catch up.
    storm.Calm();
    hand.Wait(3);
    if (details()) {
        ExpectServersTotals(*details()->View());
        hand.Tap("Btn_Return");
    }
    hand.See("HomeView");
    hand.Wait(3);
    EXPECT_FALSE(FightManager::SongFightContext());
    for (auto screen : {"MatchView", "SelectCharacterView", "PKView", "SongQuizView", "MessageBoxView"})
        EXPECT_FALSE(Setup::IsVisible(screen)) << screen;
}

INSTANTIATE_TEST_SUITE_P(Seeds, TroubledDuelTest, testing::Range(0, 6));

// The parameter is the screen on which the random taps begin.
class DuelAtRandomTest : public ChancyDuelFixture, public testing::WithParamInterface<std::string> {};

TEST_P(DuelAtRandomTest, LogsNoErrorAndLeavesNothingBehind) {
    // A close while the fonts load is logged.
    AllowError("Cancellation 被取消");
    if (std::getenv("OSTREL_MOODS")) AllowNoticedTrouble();
    Seed(Testing::Setting("OSTREL_SEED", 1));
    StartAsRegular();
    // The stock is taken after a visit without a duel, so that what a plain visit leaves is not
    // blamed on the later ones.
    CloseAndTakeStock();
    for (int visit = 0; visit < 2; visit++) {
        // A visit may spend tickets, so they are set again before each one. A single question
        // keeps its duels to one round.
        for (auto words : {"days 1", "tovrin set tickets 5", "tovrin questions emoji"}) Say(words);
        StartAsRegular();
        ASSERT_NO_FATAL_FAILURE(WalkTo(GetParam()));
        // The shortest play is a tenth of a second, so a close can also fall while a screen is
        // still entering. The first visit may last 25 s, the second only 5.
        PlayAtRandom(dice.Range(0.1f, visit == 0 ? 25.f : 5.f));
        CloseAndExpectNothingLeft();
        EXPECT_FALSE(Server().CurrentDuel());
    }
}

// AnswerItemId_1 is a card and not a screen. The walk goes on until it is visible, which lets the
// random taps begin inside a round. The values also name the tests, so they may hold only letters,
// digits and underscores.
INSTANTIATE_TEST_SUITE_P(From, DuelAtRandomTest,
                         testing::Values("HomeView", "MatchView", "SelectCharacterView", "AnswerItemId_1",
                                         "FightResultView"),
                         [](auto& info) { return info.param; });

} // namespace
} // namespace Tovrin
