/*
 * Drives the pad as the two sides of a game do: the voice plugin is called by method name as the
 * game would, and the keys are pressed on the pad directly. Scores and songs come back through a
 * listener into two vectors. Time is stepped by hand, so hints, ringing and closing fall at known
 * moments.
 */
#include "engine/assets/testing/PackedContent.h"
#include "engine/interop/HostObject.h"
#include "engine/testing/Stepping.h"
#include "standins/World.h"
#include <gmock/gmock.h>

namespace StandIns {
namespace {

using enum PitchStep;
using std::string;
using testing::ElementsAre;
using Testing::StepSeconds;

// Plays the game's side of the voice room.
struct SongPadTest : testing::Test {
    // Same, higher, lower, lower.
    static constexpr auto Midi = R"({"hintMs":1000,"notes":[{"pitch":60,"ms":300},{"pitch":60,"ms":300},
        {"pitch":67,"ms":300},{"pitch":65,"ms":300},{"pitch":64,"ms":300}]})";

    World world{{.contentFolder = Testing::PackedContent()}};
    SongPad& pad = world.songPad;
    HostObject voice{VoicePlugin::ClassName};
    std::vector<int> scores;
    std::vector<string> songs;

    SongPadTest() {
        auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelTrtcListener");
        listener->On("onMidiScoreStopped", [this](int, string, int score, string) { scores.push_back(score); });
        listener->On("onRealtimeDetect",
                     [this](string, string, int, int, string, int64_t, string song) { songs.push_back(song); });
        voice.Call("initialize", listener);
    }
    ~SongPadTest() override { frame.Shutdown(); }

    void Sing(std::initializer_list<PitchStep> steps) {
        for (auto step : steps) pad.Sing(step);
    }
    int Submit() {
        voice.Call("stopMidiRecognition");
        // Gives the score time to arrive, and outlasts the 0.3 seconds after which a stopped pad
        // closes.
        StepSeconds(0.5);
        return scores.back();
    }
    // Another card makes another task, while the same one goes on with the titles there are.
    void Listen(int card = 7) {
        voice.Call("startAcrRecognition", "1", "play", card, 1, R"({"singerId":2})", int64_t(1000), true);
    }
    void SingTitle(size_t title, int mistakes) {
        pad.Choose(title);
        // The first note is no step, so it uses up no mistake. After it the right step is shifted
        // by one, round the three, until the mistakes are spent; the loop ends when the finished
        // song drops its take.
        pad.Sing(Same);
        while (auto& take = pad.Current()) pad.Sing(PitchStep((int(take->RightStep()) + (mistakes-- > 0)) % 3));
    }
    string IdOf(size_t title) { return std::to_string(pad.Titles().at(title).song->id); }
};

TEST_F(SongPadTest, AStepCountsFullyBeforeItsHintAndTheBestTakeIsReported) {
    voice.Call("startMidiRecognition", 1, Midi, false);
    Sing({Higher, Same, Lower});
    // The tune rises from 60 to 67, and the wrong step down sounds one below that.
    EXPECT_EQ(pad.Current()->Notes().back().pitch, 66);
    StepSeconds(0.9);
    EXPECT_FALSE(pad.Hint());
    StepSeconds(0.2);
    EXPECT_EQ(pad.Hint(), Lower);
    // The first of these answers a lit hint and earns 60, the second earns 100, and the third
    // comes after the end and does nothing.
    Sing({Lower, Lower, Lower});
    auto score = testing::HasSubstr(std::to_string(pad.Current()->Score()));
    EXPECT_THAT(pad.Line(), testing::Not(score)) << "the song is not over yet";
    // The tune lasts 1.5 seconds, of which 1.1 had passed.
    StepSeconds(0.5);
    EXPECT_THAT(pad.Line(), score);
    pad.Again();
    // One right step of four gives 25, so the first take's 65 is what gets reported.
    Sing({Same, Same});
    EXPECT_EQ(Submit(), (100 + 0 + 60 + 100) / 4);
    EXPECT_FALSE(pad.IsOpen());

    voice.Call("startMidiRecognition", 1, Midi, false);
    EXPECT_EQ(Submit(), 0);
}

TEST_F(SongPadTest, ASongIsReportedOnceAndThePadOutlastsTheGamesRestarts) {
    Listen();
    ASSERT_EQ(pad.Titles().size(), 7u);
    EXPECT_EQ(std::ranges::count(pad.Titles(), 2, [](auto& title) { return title.song->singer; }), 5);
    // Three mistakes leave four right steps of seven, one too few; the next title's two leave
    // five.
    SingTitle(0, 3);
    SingTitle(1, 2);
    voice.Call("stopAcrRecognition");
    // Sung with no pass running, so its result waits for the Listen below.
    SingTitle(2, 0);
    StepSeconds(0.1);
    EXPECT_TRUE(pad.IsOpen());
    Listen();
    StepSeconds(3);
    EXPECT_THAT(songs, ElementsAre("none", IdOf(1), IdOf(2)));
    EXPECT_EQ(std::ranges::count(pad.Titles(), true, &SongPad::Title::recognised), 2);

    pad.Choose(3);
    Sing({Same, Same});
    voice.Call("stopAcrRecognition");
    StepSeconds(1);
    // Closed, but the song that was begun is kept, and the next pass finds its two notes.
    EXPECT_FALSE(pad.IsOpen());
    Listen();
    ASSERT_TRUE(pad.Current());
    EXPECT_EQ(pad.Current()->Notes().size(), 2u);

    Listen(8);
    EXPECT_EQ(std::ranges::count(pad.Titles(), true, &SongPad::Title::recognised), 0);
}

TEST_F(SongPadTest, AStandingScoreSingsWithoutThePad) {
    world.situations.Run({"sing", "91"});
    voice.Call("startMidiRecognition", 1, Midi, false);
    EXPECT_FALSE(pad.IsOpen());
    EXPECT_EQ(Submit(), 91);

    Listen();
    // A song is due after 5 and after 10 seconds, so 11 make two.
    StepSeconds(11);
    ASSERT_EQ(songs.size(), 2u);
    EXPECT_NE(songs[0], songs[1]);
    for (auto& song : songs) EXPECT_EQ(world.songbook.Get(std::stoi(song)).singer, 2);
}

} // namespace
} // namespace StandIns
