/*
 * Walks one mask through adding, holding, removing and clearing, and records what a listener sees.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include <gmock/gmock.h>

using namespace Zorvik;
using enum MaskType;

TEST(GameMask, IsUpWhileAnyTagHoldsIt) {
    auto masks = std::make_shared<GameMaskModel>();
    std::vector<bool> isDown;
    auto watching =
        masks->GetMaskRP(BottomMask).Subscribe([&](int) { isDown.push_back(masks->IsCanClose(BottomMask)); });

    EXPECT_TRUE(masks->AddTag("A", BottomMask));
    EXPECT_FALSE(masks->AddTag("A", BottomMask));
    EXPECT_FALSE(masks->RemoveTag("A", TopMask));
    auto hold = masks->Hold("B");
    EXPECT_TRUE(masks->RemoveTag("A", BottomMask));
    hold.Dispose();
    masks->Clear();
    // Subscribing reports the first true; A, B and A's removal give the falses, B's drop and Clear
    // the last trues. The refused duplicate and the wrong mask add nothing.
    EXPECT_THAT(isDown, testing::ElementsAre(true, false, false, false, true, true));

    auto outlivesTheFight = masks->Hold("C", TopMask);
    masks.reset();
}
