/*
 * Loads a real board onto a test screen, works it with simulated fingers and checks positions,
 * visible items and saved preferences. Board replaces the request for notices with task sources,
 * so a test decides when and how each request is answered. Time moves by explicit steps, so a
 * slide can be caught halfway or left to finish. TearDown adds to every test the demand that
 * nothing has been logged as an error.
 */
#include "GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "engine/io/DateTime.h"
#include "engine/io/Preferences.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/input/Gestures.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

namespace GameLauncher {
namespace {

using Answer = CommonResult<NoticeListData>;
// How far the row moves from one page to the next, in layout units.
constexpr float PageWidth = 676;

class Board : public BaseNoticeMediator {
public:
    // In the order of the calls, so requests.at(2) answers the third request.
    std::vector<TaskSource<Answer>> requests;
    using BaseNoticeMediator::OnClickCloseBtn;

private:
    Task<Answer> RequestNoticeListData(CancellationToken, bool) override { return requests.emplace_back().Task(); }
};

// Their ids are 1, 2, 3 and so on; the first is the newest, and too long for its page.
std::vector<NoticeData> Notices(int count) {
    std::vector<NoticeData> notices;
    for (int id = 1; id <= count; ++id)
        notices.push_back({id, "Summary", "Title " + std::to_string(id), "Text", 1000 - id});
    // Sixty extra lines give the first page something to scroll. This writes to the first notice,
    // so count must be at least 1.
    for (int line = 0; line < 60; ++line) notices[0].content += "\nMore";
    return notices;
}

class BaseNoticeMediatorTest : public ScreenFixture {
protected:
    void SetUp() override {
        // Registers Board with the view info of its base class, so that LoadSubView can find a
        // view for it. It must be known before the board is loaded.
        static const TypeList types{Declare<Board>(*ViewHelper::GetViewInfo(typeid(BaseNoticeMediator)))};
        TypeRegistry::Add(types);
        ScreenFixture::SetUp();
        // The board reads and saves through this model as soon as it shows a notice.
        game->AddModel<NoticeModel>();
        // Two pixels to the unit.
        Screen::SetSize(1500, 3248);
        board = ViewHelper::LoadSubView<Board>(globalView);
        view = board->View();
        Testing::StepSeconds(0.4);
    }
    void TearDown() override {
        EXPECT_THAT(log.Errors(), testing::IsEmpty());
        // Drops the requests left unanswered before the fixture itself is taken down.
        board->requests.clear();
        ScreenFixture::TearDown();
    }

    // Leaves out inactive items, so spare ones that the board has hidden are not counted.
    template <class Item> std::vector<Ref<Item>> Items() { return view->Owner()->GetAllInChildren<Item>(); }
    float RowX() { return view->ContentListContent->GetTransform()->AnchoredPosition().x; }
    static std::string ReadIds() { return Preferences::GetText("SaveData_TestGame_NoticeReadId"); }
    // The way is in layout units and the drag in pixels, centred on the list. For {-300, 0} the
    // finger goes from 300 pixels right of the centre to 300 left of it: 600 pixels, or 300 units.
    void Swipe(Vec2 way) {
        Vec2 from = Gestures::CenterOf(view->ContentList->Owner()) - way;
        Gestures::Drag(from, from + way * 2, 0.3);
    }
    // The names are joined, so two things visible at once would give a text such as "noticesretry"
    // and fail the comparison.
    std::string Showing() {
        return std::string(view->Content->Alpha() > 0 ? "notices" : "") +
               (view->ContentEmpty->ActiveSelf() ? "empty" : "") +
               (view->Btn_NetErrorRetry->Owner()->ActiveSelf() ? "retry" : "");
    }

    Held<Board> board;
    Ref<BaseNoticeView> view;
};

TEST_F(BaseNoticeMediatorTest, OpensOnTheNewestAndMarksEachChosenOneAsRead) {
    auto notices = Notices(5);
    // Noon is shown as the 7th or the 8th, depending on the local time zone. It is the second
    // notice that changes, so the saved newest time is still the first one's, 1000 - 1 = 999.
    notices[1].publishTime = DateTime{2024, 3, 7, 12}.UnixMilliseconds();
    Forget(board->Show(notices));
    auto summaries = Items<NoticeSummaryItem>();
    ASSERT_EQ(summaries.size(), 5);
    EXPECT_THAT(summaries[1]->Text_PublishTime->GetText(), testing::MatchesRegex("03/0[78]"));
    EXPECT_EQ(ReadIds(), "[1]");
    EXPECT_EQ(Preferences::GetText("SaveData_TestGame_NewestNoticePublishTime"), "999");
    auto strip = view->SummaryListContent->GetTransform();
    EXPECT_EQ(strip->AnchoredPosition().x, 0);

    for (auto& page : Items<NoticeContentItem>()) {
        Testing::StepFrames(1);
        EXPECT_EQ(page->Content->Size().y,
                  page->Text_Title->PreferredHeight() + page->Text_Content->PreferredHeight() + 64);
    }

    Gestures::Tap(summaries[2]->Owner());
    EXPECT_EQ(ReadIds(), "[1,3]");
    EXPECT_EQ(RowX(), -2 * PageWidth);
    // 220 to centre the item, less two steps of 248, makes -276.
    EXPECT_EQ(strip->AnchoredPosition().x, (676 - 236) / 2 - 2 * (236 + 12));
    for (int index = 0; index < 5; ++index) {
        EXPECT_EQ(summaries[index]->IsSelected(), index == 2);
        // Opening the board read the first notice and the tap read the third, so only the other
        // three keep their dots.
        EXPECT_EQ(summaries[index]->UnreadDot->ActiveSelf(), index != 0 && index != 2);
    }

    // Fewer notices on the same board: three items of each list are hidden and the row returns to
    // its first page.
    Forget(board->Show(Notices(2)));
    EXPECT_EQ(Items<NoticeSummaryItem>().size(), 2);
    EXPECT_EQ(Items<NoticeContentItem>().size(), 2);
    EXPECT_EQ(RowX(), 0);
}

TEST_F(BaseNoticeMediatorTest, ALongSwipeTurnsThePageAndAnyOtherSnapsBack) {
    Forget(board->Show(Notices(2)));
    struct {
        // Each swipe starts from the page where the last one ended. 150 stays below the needed
        // 200; 300 to the right finds no page before the first, and the second -300 none after the
        // last.
        float distance;
        int page;
    } swipes[] = {{-150, 0}, {300, 0}, {-250, 1}, {-300, 1}, {150, 1}, {250, 0}};
    for (auto [distance, page] : swipes) {
        Swipe({distance, 40});
        // Longer than the slide of 0.2 seconds, so the row has come to rest.
        Testing::StepSeconds(0.25);
        EXPECT_EQ(RowX(), -page * PageWidth) << distance;
        EXPECT_TRUE(Items<NoticeSummaryItem>()[page]->IsSelected()) << distance;
    }
    EXPECT_EQ(ReadIds(), "[1,2]");

    auto sheet = Items<NoticeContentItem>()[0]->Content;
    EXPECT_NEAR(sheet->AnchoredPosition().y, 0, 1);
    // The sideways part alone would turn the page, but 400 exceeds 250, so the whole drag scrolls
    // the text.
    Swipe({-250, 400});
    EXPECT_GT(sheet->AnchoredPosition().y, 300);
    EXPECT_EQ(RowX(), 0);
}

TEST_F(BaseNoticeMediatorTest, ATapWhileThePageSlidesWins) {
    Forget(board->Show(Notices(3)));
    Swipe({-300, 0});
    // A quarter of the slide. The longer wait after the tap would let a slide that survived it
    // carry the row to page 1.
    Testing::StepSeconds(0.05);
    Gestures::Tap(Items<NoticeSummaryItem>()[0]->Owner());
    Testing::StepSeconds(0.3);
    EXPECT_EQ(RowX(), 0);
}

TEST_F(BaseNoticeMediatorTest, WithoutAListItRequestsOneAndOffersToRetry) {
    Forget(board->Show());
    EXPECT_EQ(Showing(), "");
    board->requests.at(0).Complete(Failure(500, "Down"));
    EXPECT_EQ(Showing(), "retry");

    // The first tap hides the button while its request is under way, so the second starts none:
    // two requests in all, counting the one from Show.
    for (int tap = 0; tap < 2; ++tap) Gestures::Tap(view->Btn_NetErrorRetry->Owner());
    ASSERT_EQ(board->requests.size(), 2);
    board->requests[1].Cancel();
    EXPECT_EQ(Showing(), "retry");

    Gestures::Tap(view->Btn_NetErrorRetry->Owner());
    board->requests.at(2).Complete(Success(NoticeListData{}));
    EXPECT_EQ(Showing(), "empty");

    Forget(board->Show());
    board->requests.at(3).Complete(Success(NoticeListData{Notices(2)}));
    EXPECT_EQ(Showing(), "notices");
    EXPECT_EQ(ReadIds(), "[1]");
}

TEST_F(BaseNoticeMediatorTest, ClosingEndsEveryShowAndALateAnswerIsIgnored) {
    // Both calls share one removal, so a single closing must end both tasks.
    auto first = board->Show(), second = board->Show();
    Vec2 key = Gestures::CenterOf(view->Btn_Close->Owner());
    for (int tap = 0; tap < 2; ++tap) Gestures::Tap(key);
    EXPECT_TRUE(first.Succeeded() && second.Succeeded());
    EXPECT_FALSE(view);
    // The sources outlive the view because the test holds the board. An answer that was still
    // heeded would mark notice 1 as read.
    for (auto& request : board->requests) request.Complete(Success(NoticeListData{Notices(1)}));
    EXPECT_EQ(ReadIds(), "");
}

TEST_F(BaseNoticeMediatorTest, AFingerMayLiftFromTheKeyOfABoardThatHasGone) {
    auto shown = board->Show(Notices(1));
    Vec2 key = Gestures::CenterOf(view->Btn_Close->Owner());
    Gestures::Press(key);
    // Closes the board by another way while the finger is still on its key, so the lift finds the
    // key gone.
    board->OnClickCloseBtn(nullptr);
    Testing::StepSeconds(0.05);
    EXPECT_TRUE(shown.Succeeded());
    Gestures::Lift(key);
}

TEST_F(BaseNoticeMediatorTest, TheBackdropClosesItInTheMiddleOfASlide) {
    auto shown = board->Show(Notices(3));
    Swipe({-300, 0});
    // A point on the backdrop, outside the board's content, touched right after the swipe while
    // the row is still sliding.
    Gestures::Tap(Vec2{375, 60});
    Testing::StepSeconds(0.3);
    EXPECT_TRUE(shown.Succeeded());
    EXPECT_FALSE(Scenes::Find<NoticeContentItem>());
}

} // namespace
} // namespace GameLauncher
