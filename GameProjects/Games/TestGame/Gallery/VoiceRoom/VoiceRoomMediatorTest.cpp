#include "GameProjects/Games/TestGame/Gallery/VoiceRoom/VoiceRoomMediator.h"
#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/LauncherFixture.h"

namespace TestGame {
namespace {

using Testing::StepFrames;
using Testing::StepUntil;

struct VoiceRoomScreen : LauncherFixture {
    StandIns::VoicePlugin& host = world.host.voice;
    Ref<VoiceRoomView> view;

    void SetUp() override {
        PlayGame("TestGame", TestGameTypes());
        Open();
    }
    void Open() { view = ViewHelper::LoadSubView<HomeMediator, VoiceRoomMediator>(false)->View(); }
    // The frames let the coroutines that the key has started get on.
    void Press(Ref<Button> key) { key->Click(), StepFrames(4); }
    // Null when the song does not begin to play.
    const Voice* Song() {
        // Two songs at once count as a failure too, so this also shows that an old song has
        // stopped.
        auto sources = host.audio.Sources();
        if (sources.size() != 1 || !StepUntil([&] { return host.audio.Find(sources[0]); }, 10)) return nullptr;
        return host.audio.Find(sources[0]);
    }
    bool AllIsQuiet() {
        return host.audio.Sources().empty() && !host.MicrophoneOn() && !host.Publishing() &&
               !host.listening.Recognising() && !host.listening.Scored();
    }
};

TEST_F(VoiceRoomScreen, APartLoopsAndTheSingerIsRecognisedAndScored) {
    view->Loop->SetIsOn(true);
    Press(view->Play);
    view->Volume->SetValue(30);
    ASSERT_TRUE(Song());
    // Ninety steps of 0.1 are 9 seconds, past the 8 that a verse or a chorus lasts.
    for (int tenth = 0; tenth < 90; ++tenth) frame.Step(0.1);
    ASSERT_TRUE(Song());
    EXPECT_GE(Song()->Position(), 8);
    EXPECT_FLOAT_EQ(Song()->Volume(), 0.3f);

    host.listening.score = [](auto&) { return StandIns::Score{93}; };
    // The first press joins the room, the second begins to sing.
    Press(view->Main);
    Press(view->Main);
    EXPECT_TRUE(host.MicrophoneOn() && host.Publishing() && Song());
    // These 8.5 seconds outlast a part of 8 and the first recognition. The loop is still on, yet
    // the singing must end by itself.
    for (int tenth = 0; tenth < 85; ++tenth) frame.Step(0.1);
    EXPECT_EQ(view->Speech->GetText(), "That is Paper Boat!");
    EXPECT_EQ(view->Score->GetText(), "93");
    EXPECT_TRUE(AllIsQuiet());
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(VoiceRoomScreen, HoweverTheSingingEndsTheMicrophoneIsOffAndTheRoomLeft) {
    // Closing the game stands last, as Open needs the running game's home.
    std::function<void()> endings[] = {
        [&] { host.Drop(); },
        [&] { view->LeaveRoom->Click(); },
        [&] { view->Leave->Click(); },
        [&] { world.host.CloseGame(); },
    };
    for (auto& end : endings) {
        Open();
        Press(view->Main);
        Press(view->Main);
        ASSERT_TRUE(host.Publishing());
        end();
        // Leaving and switching off the microphone take some frames.
        StepFrames(6);
        EXPECT_TRUE(AllIsQuiet() && host.RoomId().empty());
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
} // namespace TestGame
