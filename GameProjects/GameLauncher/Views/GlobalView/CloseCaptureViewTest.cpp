/*
 * Checks that the captured picture goes on showing a banner that the callback has destroyed.
 */
#include "GameLauncher/Views/GlobalView/CloseCaptureView.h"
#include "engine/assets/Assets.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/render/Screen.h"
#include "engine/scene/Template.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;

namespace {

using CloseCaptureTest = ScreenFixture;

TEST_F(CloseCaptureTest, KeepsShowingWhatHasGoneBehindIt) {
    Screen::SetSize(75, 162);
    Testing::MemoryPackage("Cover")
        .AddLayout("Cover", R"(<CloseCaptureView fill="parent" image="Picture">
        <Image name="Banner" color="#FF0000" anchor="0 0.5 1 1"/><RawImage name="Picture" fill="parent"/>
    </CloseCaptureView>)")
        .MakeDefault();
    auto cover = Assets::Load<Template>("Cover").Get<Template>()->Instantiate(globalView->ViewObject());
    cover->Get<CloseCaptureView>()->CaptureScreen([&] { Destroy(cover->Find("Banner")); });
    Testing::StepFrames(3);
    EXPECT_FALSE(cover->Find("Banner"));
    // The banner filled the upper half, rows 0 to 80 of 162. Row 10 must still be red and row 150
    // must not, which an upside-down picture would get wrong.
    Bitmap shown = Screen::Capture();
    EXPECT_EQ(shown.At(30, 10), (Pixel{255, 0, 0, 255}));
    EXPECT_NE(shown.At(30, 150), (Pixel{255, 0, 0, 255}));
}

} // namespace
