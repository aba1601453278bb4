#include "Zorvik/Scripts/Views/Common/Animations/UITransitionAnim.h"
#include "Zorvik/Scripts/Views/Common/WidgetFixture.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/tasks/TaskSource.h"

using namespace Zorvik;
using Testing::StepSeconds;

namespace {

struct ZorvKeyTest : WidgetFixture {
    void SetUp() override {
        WidgetFixture::SetUp();
        key = Place<ZorvUIButton>("ZorvKey");
        key->OnClick([this] { clicks++; });
    }
    void Hold(double seconds, Vec2 liftOffset = {}) {
        Vec2 middle = Gestures::CenterOf(key->Owner());
        Gestures::Press(middle);
        StepSeconds(seconds);
        heldScale = key->GetTransform()->LocalScale().x;
        Gestures::Lift(middle + liftOffset);
    }

    Ref<ZorvUIButton> key;
    int clicks = 0;
    float heldScale = 0;
};

TEST_F(ZorvKeyTest, ALongPressSwallowsItsOwnClickAndNoOther) {
    Hold(2);
    EXPECT_EQ(clicks, 1);
    EXPECT_FLOAT_EQ(heldScale, 305.f / 320);

    int longPresses = 0;
    key->OnButtonLongPressEvent = [&](auto) { longPresses++; };
    Hold(0.5);
    Hold(0.5, {0, 300});
    EXPECT_EQ(longPresses, 2);
    EXPECT_EQ(clicks, 1);
    Hold(0.1);
    EXPECT_EQ(clicks, 2);
}

TEST_F(ZorvKeyTest, SwitchedOffItNeitherMovesNorAnswers) {
    key->SetEnable(false);
    Hold(0.2);
    EXPECT_EQ(heldScale, 1);
    EXPECT_EQ(clicks, 0);

    key->SetEnable(true);
    key->OnButtonClickEvent = nullptr;
    Hold(0.2);
    EXPECT_LT(heldScale, 1);
    EXPECT_TRUE(log.Contains("按钮未绑定回调"));
}

TEST_F(ZorvKeyTest, AnAwaitedActionRunsOnceAtATime) {
    TaskSource<> purchase;
    key->OnClickAwait([&] {
        clicks++;
        return purchase.Task();
    });
    Hold(0);
    Hold(0);
    EXPECT_EQ(clicks, 1);
    purchase.Cancel();
    Hold(0);
    EXPECT_EQ(clicks, 2);
}

TEST_F(WidgetFixture, AScreenThatWasRewoundComesInAgainAndTakesTouches) {
    auto transition = SceneObject::Create("Screen")->Add<UITransitionAnim>();
    auto middle = SceneObject::Create("Middle")->Add<CanvasGroup>();
    auto third = SceneObject::Create("Third")->GetTransform();
    third->SetAnchoredPosition({0, 50});
    transition->_animMainCanvasGroup = {middle};
    transition->bottomGroup = {nullptr, nullptr, third};
    transition->Init();

    transition->PlayAnimation(true);
    StepSeconds(0.15);
    EXPECT_EQ(third->AnchoredPosition().y, -150);
    StepSeconds(0.6);
    EXPECT_EQ(third->AnchoredPosition().y, 50);

    transition->PlayBackwards();
    StepSeconds(0.8);
    EXPECT_FALSE(middle->Alpha() > 0 || middle->BlocksRaycasts());
    transition->PlayAnimation(false);
    EXPECT_TRUE(middle->Alpha() == 1 && middle->BlocksRaycasts());
    EXPECT_EQ(third->AnchoredPosition().y, 50);
}

} // namespace
