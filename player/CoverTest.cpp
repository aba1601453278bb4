/*
 * Lays view layouts of three games over a full-screen page, one at a time, and asks the hit test
 * whether the page still shows. Uncovering does this for one package and its type list and returns
 * the addresses of the layouts that leave the page in view. The test compares these with a fixed
 * list for each game.
 */
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/render/Screen.h"
#include "engine/scene/Template.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/TestCanvas.h"
#include "framework/view/ViewInfoAttribute.h"
#include "player/Boot.h"
#include <gmock/gmock.h>

namespace Player {
namespace {

// The layouts under which a page is still seen.
std::vector<std::string> Uncovering(const std::string& package, const TypeList& types) {
    // Content is set anew on each call, so layouts load from the common package and this one
    // game's.
    Testing::UseContent({Assets::CommonPackage, package});
    auto screen = Rect::Between({}, Screen::Size());
    std::vector<std::string> uncovering;
    for (auto& type : types) {
        auto* info = type.Find<Orbel::Kit::View::ViewInfoAttribute>();
        // Types without the attribute give no address to load a layout from.
        if (!info) continue;
        Testing::TestCanvas canvas;
        auto page = canvas.Box("Page", screen);
        auto over = canvas.Place("Over", screen);
        Assets::Load<Template>(info->AssetAddress).Get<Template>()->Instantiate(over)->SetActive(true);
        Testing::StepFrames(1);
        if (HitTest::IsUncovered(*page)) uncovering.push_back(info->AssetAddress);
        // Both are switched off before the next layout takes its turn on a canvas of its own.
        page->SetActive(false);
        over->SetActive(false);
    }
    return uncovering;
}

// Whether a screen is seen depends on it. These are no pages, or nothing waits below them to be seen again.
TEST(CoverTest, EveryPageAndPopUpCoversWhatItLiesOver) {
    using testing::UnorderedElementsAre;
    AddTypes();
    // The match is exact but for order: a layout that newly leaves the page in view fails it, and
    // so does a listed one that starts to cover.
    EXPECT_THAT(Uncovering("Quillmarsh", Quillmarsh::QuillmarshTypes()),
                UnorderedElementsAre("HomeView", "ResBarView", "MaskView", "FlyItemView"));
    EXPECT_THAT(Uncovering("Tovrin", Tovrin::TovrinTypes()),
                UnorderedElementsAre("PKView", "ElfNameView", "UserPortraitView", "GlobalClickView"));
    EXPECT_THAT(Uncovering("Zorvik", Zorvik::ZorvikTypes()),
                UnorderedElementsAre("ZorvHomeView", "FightBgView", "EnvironmentView", "GameChallengeView",
                                     "GameTopView", "BroadcastView", "SharedCardsView", "GameMaskView",
                                     "FightNewGuideView"));
}

} // namespace
} // namespace Player
