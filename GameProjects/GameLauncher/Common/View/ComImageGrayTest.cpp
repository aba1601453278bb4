/*
 * Checks pixels and text colours to show that greying reaches a picture added late, and that the
 * original and a copy made while grey both find their way back.
 */
#include "GameLauncher/Common/View/ComImageGray.h"
#include "engine/render/Screen.h"
#include "engine/ui/input/TestCanvas.h"
#include <gtest/gtest.h>

namespace GameLauncher {
namespace {

TEST(ComImageGrayTest, GreysWhileEnabledAndGivesEveryColourBackEvenInACopy) {
    // The card fills x 0 to 10 and the late picture 10 to 20, so samples at 5 and 15 hit one each.
    Screen::SetSize(20, 10);
    Testing::TestCanvas canvas;
    const Color red = Color::Rgb(0xFF0000), blue = Color::Rgb(0x0000FF);
    auto card = canvas.Box("Card", {0, 0, 10, 10});
    auto late = canvas.Place("Late", {10, 0, 10, 10})->Add<RawImage>();
    auto text = canvas.Place("Label", {}, card)->Add<Text>();
    card->Get<Image>()->SetColor(red);
    late->SetColor(red);
    text->SetColor(blue);
    auto isGrey = [](int x) {
        Pixel pixel = Screen::Capture().At(x, 5);
        return pixel.r == pixel.g && pixel.g == pixel.b;
    };

    auto gray = card->Add<ComImageGray>();
    gray->SetGray(false);
    gray->ImageGroup = {card->Get<Image>()};
    // Listed twice on purpose: the second visit must not store grey as the original colour.
    gray->TextMeshGroup = {text, text};
    gray->SetGray(true);
    gray->AddRawImages({late});
    EXPECT_TRUE(isGrey(5) && isGrey(15));
    EXPECT_EQ(text->GetColor(), Color::Rgb(0x646464));

    // The copied text starts out grey, so its blue can come only from the stored colours copied
    // along.
    auto copy = Instantiate(gray, card->Parent());
    for (auto each : {gray, copy}) {
        each->SetGray(false);
        EXPECT_EQ(each->TextMeshGroup[0]->GetColor(), blue);
    }
    EXPECT_FALSE(isGrey(5) || isGrey(15));
}

} // namespace
} // namespace GameLauncher
