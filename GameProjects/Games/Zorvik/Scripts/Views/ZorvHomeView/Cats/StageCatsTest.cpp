/*
 * One test steps the dance clock by hand and reads the frame from the clock and the sheet. The
 * other scatters a small and a large group of cats and checks the places and the drawing order.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatScatterLayout.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatUVAnim.h"
#include "engine/io/Random.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

namespace Zorvik {
namespace {

TEST(DanceClock, StepsItsSheetsTogetherAndDropsTheBacklogOfAStall) {
    auto clock = SceneObject::Create("Clock")->Add<CatAnimFrameTimer>();
    auto sheet = SceneObject::Create("Cat")->Add<CatUVAnim>();
    sheet->CatRawImage = sheet->GetOrAdd<RawImage>();
    sheet->SetData(clock, 4, 4);
    Testing::StepSeconds(0.2);
    EXPECT_EQ(clock->CurFrame, 0) << "nothing is registered";

    clock->RegisterAnim(sheet);
    frame.Step(0.3);
    frame.Step(0.01);
    EXPECT_EQ(clock->CurFrame, 4);
    frame.Step(0.03);
    // This is frame 5: column 1 starts at 0.25, and row 1 at 1 - 0.25 - 0.25 = 0.5.
    EXPECT_EQ(sheet->CatRawImage->UvRect(), (Rect{0.25, 0.5, 0.25, 0.25}));

    clock->IsForwardAnim = false;
    frame.Step(0.3);
    frame.Step(0.07);
    // Backwards from frame 5 the clock passes 0 and goes on from 15, the last of 16.
    EXPECT_EQ(clock->CurFrame, 15);

    Destroy(sheet->Owner());
    Testing::StepSeconds(0.2);
    EXPECT_EQ(clock->CurFrame, 15);
}

TEST(CatScatter, KeepsCatsApartAndInsideWithTheLowestInFrontAndCopesWithACrowd) {
    // A fixed seed gives the same places on every run.
    Random::Common() = Random(3);
    for (int count : {8, 60}) {
        auto layout = SceneObject::Create("Stage")->Add<CatScatterLayout>();
        layout->GetTransform()->SetSize({720, 420});
        for (int index = 0; index < count; ++index) SceneObject::Create("Cat", layout->Owner());
        layout->FillCatActorList(layout->Owner()->Children());

        std::vector<Vec2> behind;
        for (auto& cat : layout->Owner()->Children()) {
            Vec2 place = cat->GetTransform()->AnchoredPosition();
            // Half of 720 by 420 less the padding of 60 leaves 300 by 150.
            EXPECT_TRUE(std::abs(place.x) <= 300 && std::abs(place.y) <= 150);
            for (Vec2 other : behind) {
                EXPECT_LE(place.y, other.y);
                // Only the small group must keep apart, since in a crowd a cat may end on an
                // overlapping spot.
                if (count == 8) EXPECT_GE(std::hypot((place.x - other.x) / 60, (place.y - other.y) / 75), 1);
            }
            behind.push_back(place);
        }
    }
}

} // namespace
} // namespace Zorvik
