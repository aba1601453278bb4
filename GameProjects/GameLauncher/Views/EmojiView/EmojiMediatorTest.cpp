/*
 * Drives the emote players frame by frame through whole shows, takeovers, cuts and bad files.
 * SetUp fetches the files of one emote, Open puts a mediator on the screen, Pass moves time on,
 * and Showing tells which of the two phases is visible. The expected moments follow from the
 * movie's 1.4 seconds plus the result time given to Show.
 */
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

namespace GameLauncher {
namespace {

const IM_EMOTE Plain{.emoteId = 5}, Thrown{.emoteId = 5, .resultFileName = "dice_3.png"};

class EmojiMediatorTest : public ScreenFixture {
protected:
    void SetUp() override {
        ScreenFixture::SetUp();
        files = Testing::Await(game->GetCommand<GetEmotionResourceCommand>()->Execute(5, "dice_3.png"));
    }

    template <class T> Held<T> Open() { return ViewHelper::LoadSubView<T>(globalView); }
    static std::string Showing(const Held<EmojiMediator>& player) {
        auto view = player->View();
        return std::string(view->SvgaAtlasPlayer->ActiveAndEnabled() ? "movie" : "") +
               (view->RawImage->ActiveAndEnabled() ? "result" : "");
    }
    // The die's movie lasts 1.4 seconds.
    static void Pass(double seconds) {
        // 1.3 seconds become 33 steps, or 1.32 seconds: the time is rounded up to whole frames.
        for (; seconds > 0; seconds -= 0.04) frame.Step(0.04);
    }

    EmotionResource files;
};

TEST_F(EmojiMediatorTest, PlaysTheMovieOnceAndThenShowsItsResult) {
    auto player = Open<EmojiMediator>();
    auto shown = player->Show(Thrown, files.animFile, files.resultFile, 2);
    Pass(1.3);
    EXPECT_EQ(Showing(player), "movie");
    // About 3.3 seconds in, the result is still up, as it goes at 1.4 + 2 = 3.4.
    Pass(2);
    EXPECT_EQ(Showing(player), "result");
    // A weak pointer, so that the test itself does not keep the texture alive and can see it freed
    // after the removal.
    std::weak_ptr<Texture> result = player->View()->RawImage->GetTexture();
    EXPECT_FALSE(result.expired());
    Pass(0.4);
    EXPECT_TRUE(shown.Succeeded());
    EXPECT_FALSE(player->Visible());

    shown = player->Show(Plain, files.animFile, "", 2);
    Pass(1.7);
    EXPECT_TRUE(shown.Succeeded());
    EXPECT_FALSE(player->Visible());
    ViewHelper::Remove(player);
    Testing::StepFrames(2);
    EXPECT_TRUE(result.expired());
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(EmojiMediatorTest, ALaterEmoteTakesOverWhereverTheEarlierOneStands) {
    auto bubble = Open<EmojiBubbleMediator>();
    // Coming in, playing, showing the result, going out.
    for (double moment : {0.04, 0.8, 1.7, 3.0}) {
        SCOPED_TRACE(moment);
        auto earlier = bubble->Show(Thrown, files.animFile, files.resultFile, 0.5);
        // The result goes about half a second after the movie, well before 3.0, so the loop for
        // that moment stops as soon as the player is hidden, with the bubble still going out.
        for (double time = 0; time < moment && bubble->EmojiMediator()->Visible(); time += 0.04) frame.Step(0.04);
        auto later = bubble->Show(Plain, files.animFile, "", 0, {}, false);
        Pass(1.3);
        EXPECT_EQ(earlier.Status(), TaskStatus::Cancelled);
        EXPECT_EQ(Showing(bubble->EmojiMediator()), "movie");
        // A fade that was cut short must not leave the new emote translucent.
        EXPECT_EQ(CanvasGroup::AlphaOf(*bubble->View()->EmojiView->Owner()), 1);
        Pass(0.4);
        EXPECT_TRUE(later.Succeeded());
        EXPECT_FALSE(bubble->Visible());
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(EmojiMediatorTest, NoBubbleStaysBehindAShowThatIsCutShort) {
    CancellationSource caller;
    Held<EmojiBubbleMediator> bubble;
    // These hold the bubble variable by reference and so act on the one opened in the current
    // round.
    std::function<void()> cuts[] = {[&] { caller.Cancel(); }, [&] { bubble->SetVisible(false); },
                                    [&] { ViewHelper::Remove(bubble); }, [&] { Destroy(bubble->ViewObject()); }};
    for (auto& cut : cuts) {
        for (double moment : {0.04, 0.8}) {
            bubble = Open<EmojiBubbleMediator>();
            // The first cut cancels the source, so each show needs a token of its own.
            auto shown = bubble->Show(Thrown, files.animFile, files.resultFile, 2, caller.Renew());
            Pass(moment);
            cut();
            Pass(0.1);
            EXPECT_EQ(shown.Status(), TaskStatus::Cancelled);
            EXPECT_FALSE(Scenes::Find<EmojiBubbleView>());
        }
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(EmojiMediatorTest, MissingAndDamagedFilesEndTheShowAtOnce) {
    auto bubble = Open<EmojiBubbleMediator>();
    auto fails = [&](std::string folder, std::string result, const char* logged) {
        log.Clear();
        // No frame passes between the call and the check: the task has to be over when Show
        // returns.
        EXPECT_TRUE(bubble->Show(Thrown, folder, result, 2).Succeeded()) << logged;
        EXPECT_FALSE(bubble->Visible()) << logged;
        EXPECT_TRUE(log.Contains(logged)) << logged;
    };
    // A good movie is loaded first, which must not be played in the place of a bad one.
    Forget(bubble->Show(Plain, files.animFile, "", 0));
    fails("", files.resultFile, "Show svgaDirectorie is null ot not exists");
    fails(files.animFile, files.resultFile + ".gone", "），但无结果文件：");

    auto other = files.animFile + "/result.bin", movie = Files::List(files.animFile, "*.svga").at(0);
    Files::Write(other, "");
    fails(files.animFile, other, "读取结果文件失败：");
    Files::Write(other, "No picture");
    // The file now exists and is not empty, so it passes CheckValid and fails in decoding.
    fails(files.animFile, other, "读取结果图片失败：");
    // The folder is still there, so the failure comes from loading the movie.
    Files::Delete(movie);
    fails(files.animFile, files.resultFile, "svga is null!");
    Files::Write(movie, "No movie");
    log.Clear();
    EXPECT_TRUE(bubble->Show(Plain, files.animFile, "", 0).Succeeded());
    EXPECT_FALSE(bubble->Visible());
    EXPECT_EQ(log.Errors().size(), 1);
}

} // namespace
} // namespace GameLauncher
