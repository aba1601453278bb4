/*
 * Runs the loader first on the packed content, where all assets exist, and then on a small package
 * in memory whose configuration has a line for each odd case. The results are read from the text
 * settings, from the quads of a real text and from the captured log. The cancellation tests step
 * single frames, so that a game ends in the middle of a load.
 */
#include "foundation/Fonts/TextFontFallbackLoader.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/text/Text.h"
#include "engine/ui/text/TextSettings.h"
#include <gmock/gmock.h>

namespace AOT {
namespace {

using namespace Testing;
using namespace TextFontFallbackLoader;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(TextFontFallbackLoader, InstallsTheCommonPackagesFontsAndEmojiForEachGame) {
    UseContent();
    LogCapture log;
    auto text = SceneObject::Create("Chat")->Add<Text>();
    // The emoji is the last character, so the last quad shows where its picture comes from.
    text->SetText("唱🎵");
    // The second round proves that loading works again after Clear.
    for (int game = 0; game < 2; game++) {
        Await(LoadAndSetGlobalFallbackFonts());
        Await(LoadAndSetDefaultSpriteAsset());
        // The repeated call must replace the emoji sheet, not add another; the fallback count
        // below stays 1.
        Await(LoadAndSetDefaultSpriteAsset());
        EXPECT_FALSE(LoadMediumFont()->IsBold());
        EXPECT_TRUE(HeavyFont()->IsBold());
        EXPECT_THAT(TextSettings::FallbackFonts(), testing::Not(IsEmpty()));
        ASSERT_EQ(TextSettings::DefaultSpriteAsset()->Fallbacks.size(), 1u);
        auto note = TextSettings::DefaultSpriteAsset()->FindCharacter("🎵").value().sprite->GetTexture();
        text->SetFont(LoadMediumFont());
        EXPECT_EQ(text->EditQuads().back().texture, note);

        Clear();
        EXPECT_FALSE(LoadMediumFont());
        EXPECT_THAT(TextSettings::FallbackFonts(), IsEmpty());
        EXPECT_NE(text->EditQuads().back().texture, note);
    }
    EXPECT_THAT(log.Errors(), IsEmpty());
}

struct FallbackListTest : testing::Test {
    LogCapture log;
    Held<Font> first = Font::FromSprites(std::make_shared<SpriteAsset>()), second = Font::System();

    // The package lacks the medium and heavy fonts and the emoji sheet. Of the listed lines,
    // "second" has blanks and a carriage return around it, one is empty, "untagged" lacks the tag,
    // "no font" has the tag but is a sprite asset, and the last repeats the first. That leaves
    // second, then first.
    FallbackListTest() {
        MemoryPackage("Common")
            .Add("first", first, {"FontsText"})
            .Add("second", second, {"FontsText"})
            .Add("untagged", Font::System(FontWeight::Bold))
            .Add("no font", std::make_shared<SpriteAsset>(), {"FontsText"})
            .AddText("FallbackFontConfig", " second \r\n\r\nuntagged\nno font\nfirst\nsecond");
    }
};

TEST_F(FallbackListTest, TakesTheListedFontsOnceInOrderAndLogsWhatIsMissing) {
    Await(LoadAndSetGlobalFallbackFonts());
    Await(LoadAndSetDefaultSpriteAsset());
    EXPECT_THAT(TextSettings::FallbackFonts(), ElementsAre(second, first));
    for (auto message : {"mediumFont is null", "heavyFont is null", "GetTextAssetInfo is Null:untagged",
                         "Text 资源异常:no font", "加载 Sprite AssetInfo 失败"})
        EXPECT_EQ(log.Count(message), 1) << message;
}

TEST_F(FallbackListTest, AGameThatClosesInAnyFrameOfTheLoadLeavesNothingBehind) {
    // Each wait takes at least a frame, so cancelling after 0 to 11 frames hits different ones.
    // The loop at the end checks that all four kinds were hit.
    for (int frames = 0; frames < 12; frames++) {
        CancellationSource game;
        auto loading = LoadAndSetGlobalFallbackFonts(game.Token());
        StepFrames(frames);
        game.Cancel();
        Clear();
        // Gives the cancelled waits time to run out, so that anything they still did would show.
        StepFrames(2);
        EXPECT_TRUE(loading.Succeeded());
        EXPECT_THAT(TextSettings::FallbackFonts(), IsEmpty());
    }
    for (auto wait : {"MediumFont", "HeavyFont", "textList", "FontList"})
        EXPECT_TRUE(log.Contains("Load " + std::string(wait) + "Cancellation 被取消")) << wait;
}

TEST_F(FallbackListTest, AGameThatClosesWithItsPackageFailsNoLoad) {
    CancellationSource game;
    Forget(LoadAndSetGlobalFallbackFonts(game.Token()));
    game.Cancel();
    // The package goes right after the cancellation, while the cancelled wait may still ask its
    // handle whether it is done. WaitFor releases the handle for this case.
    Forget(Assets::FindPackage("Common")->Destroy());
    StepFrames(2);
    EXPECT_FALSE(log.Contains("is not ready"));
}

// No package is set up here, so the Error from CommonPackage must come out through the awaited
// task.
TEST(TextFontFallbackLoader, NeedsThePackage) { EXPECT_THROW(Await(LoadAndSetGlobalFallbackFonts()), Error); }

} // namespace
} // namespace AOT
