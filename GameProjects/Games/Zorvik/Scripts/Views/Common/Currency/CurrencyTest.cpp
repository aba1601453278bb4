/*
 * Steps a currency bar through time to check the count midway through a roll, at its end, and
 * after a direct set has cut a roll short.
 */
#include "Zorvik/Scripts/Views/Common/Currency/ResBoxItem.h"
#include "Zorvik/Scripts/Views/Common/WidgetFixture.h"

using namespace Zorvik;

TEST_F(WidgetFixture, ABalanceRollsToARewardUnlessANewerOneOvertakesIt) {
    auto bar = Place<ResBoxItemPanel>("CurrencyBar");
    auto shown = [&] { return std::stoi(bar->DriedFishRes->CurrencyBarTargetAnim->CurrencyCountTexts[0]->GetText()); };
    EXPECT_FALSE(bar->DiamondRes->Owner()->ActiveSelf());

    bar->SetDriedFishRes(100, false);
    bar->SetDriedFishRes(120, true);
    Testing::StepSeconds(0.45);
    // Halfway through the 0.9 s, OutQuad has covered 1 - 0.5 * 0.5 = 0.75 of the way: 100 + 20 *
    // 0.75 = 115.
    EXPECT_EQ(shown(), 115);
    Testing::StepSeconds(0.5);
    EXPECT_EQ(shown(), 120);

    bar->SetDriedFishRes(500, true);
    bar->SetDriedFishRes(70, false);
    Testing::StepSeconds(0.3);
    // Had the roll to 500 gone on, it would have overwritten the 70 by now.
    EXPECT_EQ(shown(), 70);
}
