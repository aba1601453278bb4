#include "engine/motion/Tweens.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/TestCanvas.h"
#include "foundation/Lang/Languages.h"
#include "kits/extensions/FlowLayoutGroup.h"
#include "kits/extensions/LanguageTextSettings.h"
#include "kits/extensions/RxExtensions.h"
#include "kits/extensions/ShowNumberUtils.h"
#include "kits/extensions/TaskExtension.h"
#include "kits/extensions/TextObjectExtension.h"
#include <gmock/gmock.h>

namespace Kesto::Kit::Extension::UGUI {
namespace {

TEST(ShowNumberUtilsTest, CutsToTheUnit) {
    using namespace Tools::ShowNumberUtils;
    for (auto [value, text] : std::initializer_list<std::pair<double, const char*>>{{0, "0"},
                                                                                    {9999.9, "9999"},
                                                                                    {10000, "1万"},
                                                                                    {11300, "1.13万"},
                                                                                    {12399, "1.23万"},
                                                                                    {123456, "12.3万"},
                                                                                    {1234567, "123万"},
                                                                                    {1e8, "10000万"},
                                                                                    {1.5e8, "1.5亿"},
                                                                                    {-12345, "-1.23万"}})
        EXPECT_EQ(ShowNumFormat1(value), text);
    EXPECT_EQ(ShowNumFormat2(99'999'999), "99999999");
    Languages::Instance()->SetLang("zh-hk");
    EXPECT_EQ(ShowNumFormat2(1e8), "1億");
}

TEST(MiddleEllipsisTest, KeepsAsMuchOfBothEndsAsFits) {
    Testing::TestCanvas canvas;
    auto text = canvas.Place("Name", {})->Add<Text>();
    for (auto [whole, shortened] : {std::pair{"一二三四五六七八", "一二三四五六七八"},
                                    {"一二三四五六七八", "一二三...六七八"},
                                    {"一二三四五六七八", "一二...七八"},
                                    {"猫", "..."}}) {
        text->GetTransform()->SetSizeDelta(
            {text->PreferredSize(shortened).x - (whole == std::string("猫") ? 5 : -1), 40});
        text->SetText(whole);
        TextObjectExtension::MiddleEllipsis(text);
        EXPECT_EQ(text->GetText(), shortened);
    }
}

TEST(FlowLayoutGroupTest, BeginsARowWhenOneIsTooWideOrTooLong) {
    Testing::TestCanvas canvas;
    auto group = canvas.Place("Tags", {0, 0, 220, 500})->Add<FlowLayoutGroup>();
    group->SetPadding({10, 20, 10, 30});
    group->SetSpacing({5, 8});
    group->SetMaxItemsPerRow(3);
    for (float width : {20, 20, 20, 20, 300, 100, 95})
        canvas.Box("Tag", {0, 0, width, width == 300 ? 50.f : 10}, group->Owner());
    frame.Step();
    std::vector<Vec2> places;
    for (auto& tag : group->Owner()->Children()) {
        Vec3 corner = group->GetTransform()->ToLocal(tag->GetTransform()->WorldCorners()[1]);
        places.push_back({std::round(corner.x + 110), std::round(250 - corner.y)});
    }
    EXPECT_EQ(places, (std::vector<Vec2>{{10, 20}, {35, 20}, {60, 20}, {10, 38}, {10, 56}, {10, 114}, {115, 114}}));
    EXPECT_EQ(Layout::Measure(*group->Owner(), 1).preferred, 154);
}

TEST(LanguageTextSettingsTest, TheFirstSettingsOfTheLanguageStyleTheTextWhenItWakes) {
    Testing::LogCapture log;
    auto text = SceneObject::Create("Title")->Add<Text>();
    auto settings = text->Owner()->Add<LanguageTextSettings>();
    for (float size : {20, 25}) {
        text->SetFontSize(size);
        settings->AddLanguageSetting(EnumTextLanguageCode::ja_日语, Font::System(FontWeight::Bold));
    }
    EXPECT_TRUE(log.Contains("检测到重复的语言设置: ja"));
    for (auto [language, size] : {std::pair{"ja", 20}, {"en", 25}}) {
        Languages::Instance()->SetLang(language);
        EXPECT_EQ(Instantiate(text, {})->FontSize(), size);
    }
}

TEST(TaskExtensionTest, WaitsUntilTheEffectHasDiedDown) {
    Testing::TestCanvas canvas;
    auto effect = canvas.Place("Sparks", {})->Add<ParticleSystem>();
    effect->Burst = 3;
    effect->Duration = 0.1;
    effect->Stop(ParticleStop::StopEmittingAndClear);
    CancellationSource source;
    Task<bool> whole = TaskExtension::ToTask(effect), cancelled = TaskExtension::ToTask(effect, source.Token());
    source.Cancel();
    Testing::StepSeconds(0.9);
    EXPECT_TRUE(cancelled.Result() && !whole.Finished());
    Testing::StepSeconds(0.3);
    EXPECT_FALSE(whole.Result() || TaskExtension::ToTask({}).Result());
}

TEST(RxExtensionsTest, SignalsOnceOrKillsTheTween) {
    int signals = 0;
    Tween finished = Tweens::After({}, 0.1, [] { ADD_FAILURE(); }), stopped = Tweens::After({}, 0.1, {});
    finished.Pause();
    Subscription kept = RxExtensions::TweenOnCompleteAsObservable(finished).Subscribe([&] { ++signals; });
    RxExtensions::TweenOnCompleteAsObservable(stopped).Subscribe([&] { ++signals; }).Dispose();
    EXPECT_FALSE(stopped.IsActive());
    Testing::StepSeconds(0.3);
    EXPECT_EQ(signals, 1);
}

} // namespace
} // namespace Kesto::Kit::Extension::UGUI
