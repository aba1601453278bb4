#include "GameLauncher/Common/View/TextFit.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/TestCanvas.h"
#include <gtest/gtest.h>

namespace GameLauncher {
namespace {

// Sets a field as a layout would.
template <class Fit, class Value> void SetField(Ref<Fit> fit, std::string_view name, Value value) {
    Fit::EachField(
        [&](FieldName field, auto& target) {
            if constexpr (std::is_same_v<decltype(target), Value&>)
                if (field.member == name) target = value;
        },
        *fit);
}

class TextFitTest : public testing::Test {
protected:
    Ref<Text> AddText(const char* words) {
        auto text = canvas.Place("Text", {}, plate)->Add<Text>();
        text->SetText(words);
        return text;
    }
    Vec2 Size() { return plate->GetTransform()->Size(); }

    Testing::LogCapture log;
    Testing::TestCanvas canvas;
    Ref<SceneObject> plate = canvas.Place("Plate", {0, 0, 10, 10});
};

TEST_F(TextFitTest, TheWidthIsThatOfTheScaledTextsUpToTheLimit) {
    auto name = AddText("Kaito"), score = AddText("1200");
    score->GetTransform()->SetLocalScale(Vec3::All(0.5));
    auto fit = plate->Add<TextFitWidth>();
    SetField(fit, "_textWidthOffset", 10.f);
    Testing::StepSeconds(0.1);
    EXPECT_FLOAT_EQ(Size().x, name->PreferredWidth() + score->PreferredWidth() / 2 + 10);
    EXPECT_EQ(score->GetTransform()->Size().x, score->PreferredWidth());

    SetField(fit, "_maxWidth", 100.f);
    fit->Refresh();
    EXPECT_EQ(Size(), (Vec2{100, 10}));
}

TEST_F(TextFitTest, TheHeightIsTakenAtTheNewWidth) {
    auto text = AddText("一二三四五六");
    text->GetTransform()->FillParent();
    auto fit = plate->Add<TextObjectFitSize>();
    SetField(fit, "_textSizeOffset", Vec2{0, 8});
    SetField(fit, "_maxSize", Vec2{100, -1});
    fit->Refresh();
    EXPECT_EQ(Size(), (Vec2{100, 2 * text->PreferredSize("一").y + 8}));
}

TEST_F(TextFitTest, WithoutATextItKeepsItsSizeAndSaysSo) {
    plate->Add<TextFitWidth>();
    Testing::StepSeconds(0.1);
    EXPECT_EQ(Size(), (Vec2{10, 10}));
    EXPECT_TRUE(log.Contains("No text component was found"));
}

} // namespace
} // namespace GameLauncher
