#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/render/Screen.h"
#include "engine/render/TextureMemory.h"
#include "engine/scene/Scenes.h"
#include "engine/testing/HeapWatch.h"
#include "engine/ui/text/GlyphAtlas.h"
#include "engine/ui/text/Text.h"
#include "engine/ui/text/TextSettings.h"
#include "foundation/Lang/Languages.h"
#include "player/AllGamesFixture.h"
#include "player/moves/QuillmarshMoves.h"
#include "player/moves/TovrinMoves.h"
#include "player/moves/VoskarMoves.h"
#include "player/moves/ZorvikMoves.h"
#include "standins/host/HostCommands.h"
#include <algorithm>
#include <chrono>

// OSTREL_SEED gives other chances. OSTREL_ROUNDS or OSTREL_MINUTES make it longer; a seed's rounds are the same in
// both.
namespace Player {
namespace {

using AOT::Lang::Languages;
using StandIns::Lines;

// A way into a game: situations, and then keys to tap in this order of preference, with a good player's moves between.
struct Outset {
    std::string game;
    Lines situations, keys;
};

const Lines IntoLevel{"StartKey", "Btn_Start", "Continue", "Btn_Close"},
    IntoDuel{"ConfirmBtn", "Btn_GoOn", "Btn_Skip", "Btn_Match"};
const std::vector<Outset> Outsets{
    {"Quillmarsh", {"quillmarsh user level 16 30 900"}, IntoLevel},
    {"Tovrin", {"tovrin set plays 1", "tovrin set unlocks told", "tovrin set tickets 5"}, IntoDuel},
    {"Voskar"},
    {"Zorvik", {"zorvik user veteran", "zorvik duel 104"}},
    {"Quillmarsh"},
    {"Quillmarsh", {"quillmarsh user new"}},
    {"Quillmarsh", {"quillmarsh user level 9"}, IntoLevel},
    {"Tovrin", {"days 1"}, IntoDuel},
    {"Tovrin", {"tovrin user new"}, IntoDuel},
    {"Tovrin", {"tovrin set plays 1", "tovrin set tickets 5", "tovrin questions emoji"}, IntoDuel},
    {"Voskar", {"voskar user new"}},
    {"Zorvik"},
    {"Zorvik", {"zorvik user new"}, {"CenterBigButton", "StartGameButton"}},
    {"Zorvik", {"zorvik user veteran", "zorvik search quick"}, {"MatchBtn", "ChallengeModeButton", "StartGameButton"}},
    {"Zorvik", {"zorvik user veteran", "zorvik deal sing 2", "zorvik set boss 1190", "zorvik duel 101"}},
    {"Zorvik", {"zorvik user veteran", "zorvik deal songquiz", "zorvik duel 103 second"}},
};
// The first outsets are one of each game.
constexpr int GameCount = 4;

// They take turns with the host app.
const std::vector<StandIns::UserRecord> Users{{.userId = 10001, .nickname = "Mika"},
                                              {.userId = 10002, .nickname = "Ottoline"},
                                              {.userId = 10003, .nickname = "Bartholomew"}};

const Lines LanguageCodes{"zh", "zh-tw", "en", "zh-hk", "ja", "ko"};

// In bytes. Lists that have a bound fill up; a game that stayed would take far more.
constexpr int64_t Allowance = 6 << 20;

class GameToGameAtRandomTest : public GameLauncher::ChancyFixture<AllGamesFixture> {
protected:
    struct Stock {
        size_t objects, textureBytes;
        Testing::HeapWatch::Usage heap;
    };

    // What is made once and then kept is made here. Each language has fonts of its own, which stay open.
    void VisitEachGame() {
        auto sample = SceneObject::Create("Sample")->Add<Text>();
        sample->SetText("字");
        for (auto& code : LanguageCodes) {
            TextSettings::SetLanguage(code);
            for (bool isBold : {false, true}) sample->SetStyle({isBold}), sample->PreferredWidth();
        }
        Destroy(sample->Owner());

        for (int game = 0; game < GameCount; ++game) {
            world.host.StartGame(Outsets[game].game);
            hand.Wait(1);
            WaitUntilRunning();
            hand.Wait(2);
            CloseAndTakeStock();
        }
    }

    // One game or several, each started over the last, and then a close.
    void PlayRound(const Outset& first) {
        world.SignIn(AnyOf(Users));
        story += Format(" {}:", world.settings.user.nickname);
        Visit(first);
        while (dice.Chance(0.3)) Visit(AnyOf(Outsets));
        if (dice.Chance(0.5)) {
            // This close does not wait for a start to get anywhere.
            world.host.CloseGame();
            hand.Wait(3);
        }
        CloseAndExpectNothingLeft([this] { Say("zorvik user veteran"); });
        // A text of Quillmarsh, of Tovrin and of Zorvik.
        for (auto key : {"22", "35", "T_Boss_1"}) EXPECT_EQ(Languages::Get(key, {}, false), "");
    }

    // Also judges the errors so far, for the log must be empty when memory is measured.
    Stock TakeStock() {
        JudgeErrors();
        for (auto& request : world.server.Requests()) EXPECT_EQ(request.userId, world.settings.user.userId);
        world.ClearRecords();
        GlyphAtlas::Clear();
        // The last picture's textures are held until the next is drawn.
        Testing::HeapWatch::LookAway([] { Engine::Screen::Capture(); });
        return {Scenes::FindAll<Transform>(Search::IncludeInactive).size(), TextureMemory::Bytes(), _heap.Now()};
    }

    static std::string LargestTextures() {
        std::string lines;
        for (auto& [name, bytes] : TextureMemory::List()) lines += Format("\n{} KiB {}", bytes / 1024, name);
        return lines;
    }

    template <class T> const T& AnyOf(const std::vector<T>& items) { return items[dice.Range(0, int(items.size()))]; }

    // What the round has done so far.
    std::string story;

private:
    void Visit(const Outset& outset) {
        auto& language = AnyOf(LanguageCodes);
        bool isCutShort = dice.Chance(0.2);
        story += Format(" {} in {}{} ({});", outset.game, language, isCutShort ? ", cut short" : "",
                        Join(outset.situations, ", "));
        StandIns::RunHostCommand(world.host, {"language", language});
        bool isAnother = world.host.Game().Value() != outset.game;
        // A user is replaced at once only while the game does not run.
        if (!isAnother) world.host.CloseGame(), hand.Wait(3);
        for (auto& words : outset.situations) Say(words);
        if (world.host.Game().Value() != outset.game) world.host.StartGame(outset.game);
        if (isCutShort) return hand.Wait(dice.Range(0.f, 1.f) * dice.Range(0.f, 1.5f));

        hand.Wait(3);
        WaitUntilRunning();
        // Voskar has no texts.
        if (outset.game != "Voskar") EXPECT_EQ(Languages::Instance()->CurLang(), language);
        if (!outset.situations.empty() && dice.Chance(0.8))
            for (int steps = 0; steps < 40 && !GoOn(outset); ++steps) hand.Wait(0.7);
        for (int turns = dice.Range(0, 8); turns > 0; --turns) {
            PlayAtRandom(dice.Range(0.1f, 3.f));
            if (dice.Chance(0.7)) GoOn(outset);
            ExpectNobodyElsesName();
        }
    }

    void ExpectNobodyElsesName() {
        for (auto& line : Setup::DescribeVisibleObjects())
            for (auto& user : Users)
                if (user.userId != world.settings.user.userId) EXPECT_FALSE(line.contains(user.nickname)) << line;
    }

    // Random taps alone seldom get a game anywhere. True if it was the player's turn.
    bool GoOn(const Outset& outset) {
        if (world.host.screen.Covered().Value() || world.host.Game().Value().empty()) return false;
        auto move = _advisers.at(outset.game)();
        if (!move) {
            bool hasTapped = std::ranges::any_of(outset.keys, [this](auto& key) { return TapIfFree(key); });
            if (!hasTapped && Setup::IsVisible("NoticeView")) world.host.PressBack();
            return false;
        }
        TryToMake(*move);
        story += " move";
        return true;
    }

    std::map<std::string, Adviser> _advisers{{"Quillmarsh", AdviseQuillmarsh},
                                             {"Tovrin", AdviseTovrin},
                                             {"Voskar", VoskarAdviser(world)},
                                             {"Zorvik", ZorvikAdviser(world)}};
    Testing::HeapWatch _heap;
};

TEST_F(AllGamesFixture, AGameThatIsReplacedWithoutACloseGivesUpItsPictures) {
    BootLauncher();
    size_t before = TextureMemory::Bytes();
    world.host.StartGame("Zorvik");
    hand.See("StartGameButton");
    ASSERT_GT(TextureMemory::Bytes(), before + Allowance);
    world.host.StartGame("Voskar");
    hand.Wait(1);
    Close();
    hand.Wait(1);
    EXPECT_LT(TextureMemory::Bytes(), before + Allowance);
}

TEST_F(GameToGameAtRandomTest, NoGameLeavesAnythingToTheNext) {
    // Each is made at its first use.
    constexpr size_t Singletons = 3;
    auto end = std::chrono::steady_clock::now() + std::chrono::minutes(Testing::Setting("OSTREL_MINUTES", 0));
    int rounds = Testing::Setting("OSTREL_ROUNDS", GameCount);
    Seed(Testing::Setting("OSTREL_SEED", 1));
    Say("sing 80");
    BootLauncher();
    VisitEachGame();
    auto before = TakeStock();

    for (int round = 0; round < rounds || std::chrono::steady_clock::now() < end; ++round) {
        story.clear();
        EXPECT_NO_THROW(PlayRound(round < GameCount ? Outsets[round] : AnyOf(Outsets)));
        auto now = TakeStock();
        EXPECT_LE(now.objects, before.objects + Singletons);
        EXPECT_LE(now.textureBytes, before.textureBytes) << LargestTextures();
        EXPECT_LT(now.heap.bytes - before.heap.bytes, Allowance);
        std::printf("Round %d, %+ld blocks, %+ld KiB, textures %+ld KiB:%s\n", round + 1,
                    now.heap.blocks - before.heap.blocks, (now.heap.bytes - before.heap.bytes) / 1024,
                    (int64_t(now.textureBytes) - int64_t(before.textureBytes)) / 1024, story.c_str());
        std::fflush(stdout);
    }
}

} // namespace
} // namespace Player
