/*
 * Puts a home screen on a test canvas and covers it in turn with a message box, a loss of focus
 * and its own hiding, checking IsSeen after each. The second test lets two coroutines wait for the
 * same screen and checks that UntilSeen lets them through one at a time.
 */
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "engine/render/Screen.h"
#include "engine/ui/input/TestCanvas.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;
using Testing::StepFrames;

namespace {

struct SeenTest : ScreenFixture {
    void SetUp() override {
        ScreenFixture::SetUp();
        globalView->ViewObject()->Get<Canvas>()->SetSortingOrder(1);
        Testing::TestCanvas canvas;
        auto screen = canvas.Box("Home", {0, 0, Screen::Size().x, Screen::Size().y});
        // A page that the home lies over.
        canvas.Box("Below", {0, 0, 5000, 5000})->SetSiblingIndex(0);
        home = ViewHelper::BindMediator<BaseMediator>(screen->Add<BaseView>());
        home->SetVisible(true);
    }
    void OpenBox(std::string tip, CancellationToken token) {
        // Forget lets the test go on while the box is open; cancelling the token is what closes
        // it.
        Forget(game->GetCommand<MessageBoxCommand>(token)->Execute({.showTip = tip, .btn1 = MessageBoxBtnData{"OK"}},
                                                                   nullptr));
    }

    Held<BaseMediator> home;
};

TEST_F(SeenTest, AScreenIsSeenUntilAPopUpTheHostOrItsOwnHidingCoversIt) {
    // The loading overlay and the toast are both up for the next check, and neither may count as a
    // cover.
    LoadingHold loading("request");
    game->GetCommand<ToastCommand>()->Execute("Saved");
    EXPECT_TRUE(IsSeen(home));

    CancellationSource question;
    OpenBox("Sure?", question.Token());
    EXPECT_FALSE(IsSeen(home));
    // The box that covers the home is itself seen.
    EXPECT_TRUE(IsSeen(ViewHelper::GetMediator<MessageBoxMediator>()));
    StepFrames(5);
    question.Cancel();
    StepFrames(1);
    EXPECT_TRUE(IsSeen(home));

    auto focus = Launcher::Model<ApplicationFocusModel>();
    focus->SetFocus(false, false);
    EXPECT_FALSE(IsSeen(home));
    focus->SetFocus(true, false);
    EXPECT_TRUE(IsSeen(home));
    home->SetVisible(false);
    EXPECT_FALSE(IsSeen(home));
    // An empty handle gives false rather than failing.
    EXPECT_FALSE(IsSeen(Held<BaseMediator>()));
}

TEST_F(SeenTest, NewsOpensOneAfterTheOther) {
    std::vector<std::string> opened;
    CancellationSource boxes[2];
    // A coroutine can outlive the lambda object it was started from, so nothing is captured: what
    // it needs comes in as parameters, which its frame keeps. The test and the vector come as
    // pointers and must outlive it.
    auto bring = [](this auto, SeenTest* test, std::string news, CancellationToken token, auto* opened) -> Task<> {
        co_await UntilSeen(test->home);
        opened->push_back(news);
        test->OpenBox(news, token);
    };
    Forget(bring(this, "first", boxes[0].Token(), &opened));
    Forget(bring(this, "second", boxes[1].Token(), &opened));
    StepFrames(5);
    // The first opens its box as soon as it goes on, which covers the home again before the second
    // can pass.
    EXPECT_EQ(opened, std::vector<std::string>{"first"});
    // Closing the first box uncovers the home, and the second goes on.
    boxes[0].Cancel();
    StepFrames(5);
    EXPECT_EQ(opened.size(), 2u);
}

} // namespace
