/*
 * Runs the whole program in-process against a small layout in a temporary folder and reads what it
 * answers. Commands come in as a stream or a script file, and the exit code, the output and the
 * errors are compared with what the layout's geometry leads to. Failing console commands answer in
 * the output and leave the exit code at 0, while a failing script ends with 1 and a message in the
 * errors. The last two tests drive the ScriptClock alone.
 */
#include "player/Program.h"
#include "engine/io/Files.h"
#include "engine/io/SystemClock.h"
#include "engine/media/Pictures.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "setup/hand/ScriptClock.h"
#include <gmock/gmock.h>
#include <thread>

namespace Player {
namespace {

using testing::HasSubstr;
using testing::Not;

// Sound is 200 wide and centred, so it starts at (750 - 200) / 2 = 275. Cover spans 275 to 475 and
// 712 to 912 and so lies over the whole of Hidden, which stands before it. The list shows 200 of
// its rows' 600, which leaves 400 to scroll. Expected numbers in the tests below depend on these
// sizes and on this order.
constexpr auto Form = R"(<Object fill="parent">
  <Image name="Sound" with="Toggle" color="#f00" top="50" size="200 100">
    <Text name="Label" text="Sound on" align="center" fill="parent"/>
  </Image>
  <Image name="Name" with="InputField" label="Typed" top="200" size="400 100">
    <Text name="Typed" fill="parent"/>
  </Image>
  <ScrollView name="List" top="400" size="400 200">
    <ColumnGroup name="Rows" top="0" size="400 600">
      <Image name="First" size="400 200"/>
      <Image name="Second" size="400 200"/>
      <Image name="Last" size="400 200"/>
    </ColumnGroup>
  </ScrollView>
  <Image name="Inactive" active="no" size="100"/>
  <Image name="Faded" with="CanvasGroup" alpha="0" size="100"/>
  <Image name="Hidden" with="Button" interactable="no" size="100"/>
  <Image name="Cover" size="200"/>
</Object>)";

struct ProgramTest : testing::Test {
    Testing::TempFolder folder;
    std::string out, errors;

    ProgramTest() { Files::Write(folder / "content/Demo/layouts/Form.xml", Form); }

    // Each call is a fresh run with the same content and packed folders; it leaves the streams in
    // out and errors, replacing those of the run before.
    int Play(std::vector<std::string> arguments, std::string script = "") {
        std::istringstream in(script);
        std::ostringstream outStream, errorStream;
        Options defaults{.contentFolder = folder / "content", .packedFolder = folder / "packed"};
        int code = Player::Run(ParseOptions(arguments, defaults), in, outStream, errorStream);
        out = outStream.str();
        errors = errorStream.str();
        return code;
    }

    std::string Answers(std::string script) {
        EXPECT_EQ(Play({"--headless", "--show", "Demo/Form"}, script), 0);
        EXPECT_EQ(errors, "");
        return out;
    }
};

TEST_F(ProgramTest, TheTreeListsWhatCanBeSeenFromTheUpperLeft) {
    // Second starts at 400 + 200 = 600, where the list ends, so neither it nor Last is listed.
    // Inactive and Faded are left out too, but Hidden is listed although Cover lies over it.
    EXPECT_EQ(Answers("tree"), R"(Canvas [0 0 750 1624]
  Form [0 0 750 1624]
    Sound [275 50 200 100]
      Label [275 50 200 100] "Sound on"
    Name [175 200 400 100]
      Typed [175 200 400 100]
    List [175 400 400 200]
      Rows [175 400 400 600]
        First [175 400 400 200]
    Hidden [325 762 100 100] (off)
    Cover [275 712 200 200]
end
)");
}

TEST_F(ProgramTest, TapsFindTheirTargetByPointNameOrText) {
    for (auto tap : {"tap 300 60", "tap Sound", "tap Form/Sound", "tap Sound on", "tap \"Sound on\""})
        EXPECT_THAT(Answers(std::string(tap) + "\ntree"), HasSubstr("Sound [275 50 200 100] (selected)")) << tap;
}

TEST_F(ProgramTest, TypingAndDraggingReachTheControls) {
    // The drag goes up 580, but the list can scroll only 400, so Last moves from 800 to 400 and
    // First is out of sight. The backspace takes the s from cats.
    auto answers = Answers("tap Name\ntype 你好 cats\nkey backspace\ndrag 375 590 375 10 0.1\nstep 3\ntree");
    EXPECT_THAT(answers, testing::StartsWith("ok\nok\nok\nok\nok\n"));
    EXPECT_THAT(answers, HasSubstr("\"你好 cat\""));
    EXPECT_THAT(answers, HasSubstr("Last [175 400 400 200]"));
    EXPECT_THAT(answers, Not(HasSubstr("First")));
}

TEST_F(ProgramTest, AFingerFollowsAPathOfPointsAndNamesAndMayStayDown) {
    // The list follows the finger, which ends about 300 higher.
    auto answers =
        Answers("press 375 550\nslide 375 540 0\nslide 375 300 'Sound on' Name 0.5\nstep 1\ntree\ntap Sound");
    // Name's centre is at 250, 300 above the press at 550, so Rows goes from 400 to about 100; the
    // pattern takes 100 to 119.
    EXPECT_THAT(answers, testing::ContainsRegex("Rows .175 1[01]. 400 600"));
    EXPECT_THAT(answers, testing::EndsWith("error: the finger is still down\n"));

    EXPECT_THAT(Answers("press Sound\nstep 1\ntree"), Not(HasSubstr("(selected)")));
    EXPECT_THAT(Answers("press Sound\nstep 1\nlift\ntree"), HasSubstr("(selected)"));
    // A press selects when it is lifted over the object it began on: the point 300 60 is in Sound
    // again, while the next drag ends on Hidden and selects nothing.
    EXPECT_THAT(Answers("drag \"Sound on\" Hidden 300 60 0.2\ntree"), HasSubstr("(selected)"));
    EXPECT_THAT(Answers("drag Sound Hidden 0.2\ntree"), Not(HasSubstr("(selected)")));
}

TEST_F(ProgramTest, RandomPlayReachesTheControlsAndRepeatsItself) {
    std::string script;
    for (int i = 0; i < 10; ++i) script += "random 2\ntree\n";
    auto answers = Answers(script);
    EXPECT_THAT(answers, testing::AllOf(HasSubstr("(selected)"), HasSubstr("Last"), Not(HasSubstr("error"))));
    // Without --seed a headless run uses seed 1, so the same commands must give the same answers.
    EXPECT_EQ(Answers(script), answers);
}

TEST_F(ProgramTest, AShotHasTheSizeOfTheDisplay) {
    ASSERT_EQ(Play({"--headless", "--size", "375x812", "--show", "Demo/Form"}, "shot " + folder / "a b.png"), 0);
    Bitmap picture = DecodePicture(Files::Read(folder / "a b.png"));
    EXPECT_EQ(picture.Height(), 812);
    // At half size the pixel 140 27 is the layout's point 280 54, just inside Sound's corner at
    // 275 50 and away from its label's centred text.
    EXPECT_EQ(picture.At(140, 27), (Pixel{255, 0, 0, 255}));
}

TEST_F(ProgramTest, BadCommandsGetOneLineAndTheScriptGoesOn) {
    std::pair<std::string, std::string> cases[] = {
        {"jump", "there is no command \"jump\"; help lists them"},
        {"step", "usage: step SECONDS"},
        {"step nan", "usage: step SECONDS"},
        {"step -1", "SECONDS must be from 0 to 3600"},
        {"drag 1 2 3", "usage: drag PLACE PLACE... SECONDS"},
        {"drag Sound 2 3", "usage: drag PLACE PLACE... SECONDS"},
        {"slide", "usage: slide PLACE... SECONDS"},
        {"drag Sound Last 1", "nothing visible has the name or text \"Last\""},
        {"lift", "no finger is down"},
        {"tap 800 10", "800 10 is outside the display of 750x1624"},
        {"tap Last", "nothing visible has the name or text \"Last\""},
        {"tap Hidden", "\"Hidden\" is covered by Canvas/Form/Cover"},
        {"key Any", "there is no key \"Any\""},
        {"shot picture.jpg", "usage: shot FILE.png"}};
    std::string script = "# a comment\n\n", expected;
    for (auto& [command, error] : cases) {
        script += command + "\n";
        expected += "error: " + error + "\n";
    }
    // The comment and the empty line get no answer, the carriage return is dropped, and quit ends
    // the run, so the tree after it adds nothing to the two ok.
    EXPECT_EQ(Answers(script + "back\r\nquit\ntree"), expected + "ok\nok\n");
}

TEST_F(ProgramTest, AScriptFailsAtItsFirstFailingLine) {
    Testing::LogCapture log;
    std::pair<std::string, std::string> cases[] = {
        {"see Sound on\ngone Last\ndrag 375 590 375 10 0.1\nsee Rows/Last\ngone First", ""},
        {"# hidden\nsee Faded\nsee Inactive", ":2: \"Faded\" is not visible after 10 seconds"},
        {"gone \"Sound on\"", ":1: \"Sound on\" is still visible after 10 seconds"},
        {"scene GameLobby", ":1: \"GameLobby\" is not loaded after 10 seconds"},
        {"called changeState", ":1: \"changeState\" has not been called after 10 seconds"},
        {"fetched Demo", ":1: \"Demo\" has not been fetched after 10 seconds"},
        {"step 1\nhost start '{", ":2: a quotation mark is not closed"}};
    for (auto& [script, error] : cases) {
        Files::Write(folder / "road", script);
        EXPECT_EQ(Play({"--script", folder / "road", "--show", "Demo/Form"}), error.empty() ? 0 : 1) << script;
        EXPECT_EQ(errors, error.empty() ? "" : folder / "road" + error + "\n");
    }
}

TEST_F(ProgramTest, AScriptFailsForAnErrorInTheLogUnlessItHasAnnouncedIt) {
    Testing::LogCapture log;
    Files::Write(folder / "content/Demo/layouts/Bad.xml", R"(<Image sprite="missing"/>)");
    // An allowed error may be absent, an expected one must come, and both match by a part of the
    // text: allowing "broken" doesn't cover "missing".
    std::pair<std::string, std::string> cases[] = {
        {"step 0", "road:1: an error was logged: .*missing"},
        {"allow broken\nstep 0", "road:2: an error was logged: .*missing"},
        {"expect missing\nexpect broken\nstep 0", "road:end: the expected error \"broken\" was not logged"},
        {"# by design\nallow broken\nexpect missing\nstep 0", ""}};
    for (auto& [script, error] : cases) {
        Files::Write(folder / "road", script);
        EXPECT_EQ(Play({"--script", folder / "road", "--show", "Demo/Bad"}), error.empty() ? 0 : 1) << script;
        if (!error.empty()) EXPECT_THAT(errors, testing::ContainsRegex(error));
    }
}

TEST_F(ProgramTest, WhatCannotStartSaysWhy) {
    Testing::LogCapture log;
    for (auto [layout, reason] :
         {std::pair{"Form", "PACKAGE/ADDRESS"}, {"../Form", "no package"}, {"Demo/Gone", "Gone"}}) {
        EXPECT_EQ(Play({"--headless", "--show", layout}), 1);
        EXPECT_THAT(errors, HasSubstr(reason));
    }
    // These fail in ParseOptions, before Run could turn them into an exit code, so the exception
    // itself is expected.
    for (auto arguments : {std::vector<std::string>{"--fast"}, {"--size"}, {"--size", "750"}, {"--size", "0x10"}})
        EXPECT_THROW(ParseOptions(arguments), Error);
}

TEST_F(ProgramTest, ASecondPlayerLeavesTheHomeOfTheFirstAlone) {
    {
        // Holding this file stands for an open player. The run below goes without --show, as Run
        // takes no lock for a shown layout.
        FileWriter first(folder / "home/lock");
        EXPECT_EQ(Play({"--headless", "--home", folder / "home"}), 1);
        EXPECT_THAT(errors, testing::AllOf(HasSubstr("Another player"), HasSubstr(folder / "home")));
    }
    EXPECT_EQ(Play({"--headless", "--show", "Demo/Form", "--home", folder / "home"}), 0);
}

TEST_F(ProgramTest, PackingFailsForALayoutWithAnError) {
    EXPECT_EQ(Play({"--pack"}), 0);
    Files::Write(folder / "content/Demo/layouts/Bad.xml",
                 "<Image>\n<Text colour=\"#fff\"/>\n<Button on-click=\"Shut\"/>\n</Image>");
    EXPECT_EQ(Play({"--pack"}), 1);
    EXPECT_THAT(errors, HasSubstr("Bad.xml:2"));
    EXPECT_THAT(errors, testing::ContainsRegex("Bad.xml:3.*operation \"Shut\""));
}

TEST_F(ProgramTest, ATerminalIsShownHowFarThePackingIsWhileThereIsWorkToDo) {
    Files::Write(folder / "content/Demo/tables/Prices.json", "{}");
    auto shown = [this] {
        std::stringstream terminal, unused;
        // Calls Run directly, since no argument sets inTerminal.
        Player::Run({.packOnly = true,
                     .inTerminal = true,
                     .contentFolder = folder / "content",
                     .packedFolder = folder / "packed"},
                    unused, unused, terminal);
        return terminal.str();
    };
    // The carriage return after 0 of 2 belongs to the next report, and the final line break to the
    // last. The second run finds the packed files up to date and reports nothing.
    EXPECT_THAT(shown(), testing::AllOf(HasSubstr("[1/1] Demo: 0 of 2 files\r"), testing::EndsWith("2 of 2 files\n")));
    EXPECT_EQ(shown(), "");
}

TEST(ScriptClockTest, WorkOnOtherThreadsTakesNoTimeOfTheScript) {
    ScriptClock clock(std::chrono::minutes(1));
    double start = SystemClock::Seconds();
    auto slow = RunInBackground([] { std::this_thread::sleep_for(std::chrono::milliseconds(100)); });
    clock.Step(0);
    // Step(0) waits for the background work, whose 100 milliseconds don't count: only the 0.25 of
    // Pass does.
    EXPECT_TRUE(slow.Finished());
    clock.Pass(0.25);
    EXPECT_NEAR(SystemClock::Seconds() - start, 0.25, 1e-3);
}

TEST(ScriptClockTest, WorkWithoutAnEndDoesNotStopTheClock) {
    ScriptClock clock(std::chrono::milliseconds(10));
    // Stands for work that never finishes, so only the clock's limit of 10 milliseconds lets Pass
    // go on.
    OutsideWork silent;
    double start = frame.RealTime();
    clock.Pass(0.1);
    EXPECT_NEAR(frame.RealTime() - start, 0.1, 1e-6);
}

} // namespace
} // namespace Player
