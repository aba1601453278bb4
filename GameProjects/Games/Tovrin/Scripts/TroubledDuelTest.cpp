#include "GameProjects/Games/Tovrin/Moves/GoodPlayer.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/DataStruct/RoomActions.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsMediator.h"
#include "GameProjects/Games/Tovrin/Testing/DuelFixture.h"
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"
#include "framework/view/ViewHelper.h"

// Duels from the home and back, by taps alone, while chance interferes. OSTREL_SEED gives other chances; among them,
// every tenth troubled duel has all its rounds.
namespace Tovrin {
namespace {

class ChancyDuelFixture : public DuelFixture {
protected:
    static constexpr double Glance = 0.2;

    void Seed(int seed) {
        Random::Common() = Random(seed);
        dice = Random(Random::Common().Next());
    }
    StandIns::TovrinStandIn& Server() { return world.games.Get<StandIns::TovrinStandIn>(); }

    bool TapIfFree(const char* name) {
        for (auto key : Setup::FindVisible(name)) {
            if (Setup::CoverOf(*key, Gestures::CenterOf(key))) continue;
            hand.Tap(key);
            return true;
        }
        return false;
    }
    // A step on the way from the matching screen to the details, if there is one to take.
    void GoOn() {
        if (auto move = GoodPlayer::NextMove()) return move->make(hand);
        for (auto key : {"ConfirmBtn", "Btn_GoOn"})
            if (TapIfFree(key)) return;
    }
    void WalkTo(const std::string& screen) {
        for (double end = frame.RealTime() + 120; !Setup::IsVisible(screen); hand.Wait(2 * Glance)) {
            ASSERT_LT(frame.RealTime(), end) << "There is no way on.\n" << Screen();
            if (world.host.screen.AnswerDialog(true) || TapIfFree("Btn_Match") || TapIfFree("Btn_Skip")) continue;
            GoOn();
        }
    }
    static std::string Screen() { return testing::PrintToString(Setup::DescribeVisibleObjects()); }

    Random dice;
};

class TroubledDuelTest : public ChancyDuelFixture, public testing::WithParamInterface<int> {
protected:
    void MakeTrouble(double severity, double meanOutage) {
        using namespace RoomActions;
        static constexpr std::array Actions{MatchResult, MatchConfirm, MatchCancel,  SelectSprite, RoundStart,
                                            RoundStart,  GameEvents,   GameEvents,   GameEvents,   GameEvents,
                                            GameEvents,  GameOver,     AnswerTimeout};
        static constexpr std::array Faults{"drop", "late", "twice"};
        auto& host = world.host;
        if (dice.Chance(0.05 * severity))
            Make(Format("message {} {}", Actions[dice.Range(0, int(Actions.size()))], Faults[dice.Range(0, 3)]));
        if (bool isOn = host.Online().Value(); dice.Chance(isOn ? 0.012 * severity : Glance / meanOutage)) {
            Note(isOn ? "offline" : "online");
            host.SetOnline(!isOn);
        }
        if (bool isOn = host.Focused().Value(); dice.Chance(isOn ? 0.01 * severity : 0.08)) {
            Note(isOn ? "focus off" : "focus on");
            host.SetFocus(!isOn, dice.Chance(0.5));
        }
        if (Server().CurrentDuel() && dice.Chance(0.0003)) Make("tovrin rival leaves");
    }

    void Play() {
        if (!world.host.Focused().Value() || !dice.Chance(0.08)) return;
        if (!dice.Chance(0.3) || !TapIfFree("AnswerItemId_2")) GoOn();
    }

    // While both sides wait for the user's answer, there must be a card to tap.
    bool AreCardsDead() {
        using enum EnumStateMachineType;
        auto* duel = Server().CurrentDuel();
        return duel && duel->AwaitsUser() && world.host.Online().Value() &&
               (IsIn(FightAnswerQuestionsProgress) || IsIn(FightCommitAnswerWaitFinishProgress)) &&
               FightManager::RoomInfoModel()->RoundsId() == duel->Scores().Round() && !GoodPlayer::NextMove();
    }

    void ExpectServersTotals(const FightDetailsView& details) {
        ASSERT_FALSE(Server().User().duels.empty());
        auto& booked = Server().User().duels.front();
        EXPECT_EQ(details.SelfDetailsItem->TextText_Score->GetText(), std::to_string(booked.total));
        EXPECT_EQ(details.OtherDetailsItem->TextText_Score->GetText(), std::to_string(booked.rivalsTotal));
    }

    void Make(const std::string& situation) {
        Note(situation);
        Say(situation);
    }
    void Note(const std::string& what) { story += Format("{:.1f} {}\n", frame.RealTime(), what); }
    void NoteState() {
        auto state = FightManager::Instance()->CurrentProgress();
        if (std::exchange(_state, state) != state) Note(state ? EnumName(*state) : "no battle");
    }

    // What has happened, for the message of a failure.
    std::string story;

private:
    std::optional<EnumStateMachineType> _state;
};

TEST_P(TroubledDuelTest, EndsWithTheServersTotalsOrAtHomeWithAReason) {
    // Each of these is the battle noticing the trouble, or a request that met it.
    for (auto noticed :
         {"消息序号间隔超时", "IM事件消息序列", "帧序列/数据异常", "触发重连", "抛弃该事件", "不匹配", "倒计时计算异常",
          "异常返回", "被取消", "失败: ", "抓回战斗", "QuitIMGroup failed", "Failed to load image"})
        AllowError(noticed);
    int seed = GetParam() + 6 * Testing::Setting("OSTREL_SEED", 0);
    Seed(seed);
    if (bool isWhole = seed % 10 == 9; !isWhole) Say("tovrin questions guide emoji ai");
    Say(Format("tovrin rival sprite {}", dice.Range(1, 13)));
    StartAsRegular();
    ASSERT_NO_FATAL_FAILURE(WalkTo("MatchView"));

    double severity = dice.Range(0.2f, 1.5f), meanOutage = dice.Chance(0.3) ? 20 : 3;
    double calmUntil = frame.RealTime() + dice.Range(0, 20), toldAt = 0, aliveAt = 0;
    auto toasts = world.host.screen.Toast().SubscribeChanges([&](auto& text) {
        if (text.empty()) return;
        Note("toast " + text);
        toldAt = frame.RealTime();
    });
    auto isHome = [] { return bool(ViewHelper::GetMediator<HomeMediator>()); };
    auto details = [] { return ViewHelper::GetMediator<FightDetailsMediator>(); };
    for (double end = frame.RealTime() + 500; !isHome() && !details(); hand.Wait(Glance)) {
        ASSERT_LT(frame.RealTime(), end) << "It does not end.\n" << story << Screen();
        if (!AreCardsDead()) aliveAt = frame.RealTime();
        ASSERT_LT(frame.RealTime() - aliveAt, 4) << "The cards are dead.\n" << story << Screen();
        NoteState();
        if (frame.RealTime() > calmUntil) MakeTrouble(severity, meanOutage);
        Play();
    }
    SCOPED_TRACE(story);
    if (!details()) EXPECT_LT(frame.RealTime() - toldAt, 3) << "No reason was given.";

    world.host.SetOnline(true);
    world.host.SetFocus(true);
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
    Seed(Testing::Setting("OSTREL_SEED", 1));
    // From its first reply on, the server has a timer of its own.
    StartAsRegular();
    Close();
    hand.Wait(1);
    int waiting = RunningCoroutines();
    for (int visit = 0; visit < 2; visit++) {
        for (auto words : {"days 1", "tovrin set tickets 5", "tovrin questions emoji"}) Say(words);
        StartAsRegular();
        ASSERT_NO_FATAL_FAILURE(WalkTo(GetParam()));
        std::weak_ptr<BaseContext> context = Quiz::Context();
        PlayAtRandom(dice.Range(0.1f, visit == 0 ? 25.f : 5.f));

        hand.WaitUntil([&] { return world.host.Game().Value().empty() || Quiz::Context(); }, "it does not start", 30);
        if (Quiz::Context()) Close();
        world.host.screen.CloseDialogs();
        while (!world.host.screen.Pages().empty()) world.host.screen.ClosePage();
        hand.WaitUntil([&] { return RunningCoroutines() == waiting; }, "something of the game still runs");
        hand.Wait(1);
        EXPECT_TRUE(context.expired());
        EXPECT_FALSE(Server().CurrentDuel());
        EXPECT_THAT(world.host.voice.audio.Sources(), testing::IsEmpty());
        for (auto& line : Setup::DescribeVisibleObjects()) EXPECT_FALSE(line.contains("View [")) << line;
    }
}

INSTANTIATE_TEST_SUITE_P(From, DuelAtRandomTest,
                         testing::Values("HomeView", "MatchView", "SelectCharacterView", "AnswerItemId_1",
                                         "FightResultView"),
                         [](auto& info) { return info.param; });

} // namespace
} // namespace Tovrin
