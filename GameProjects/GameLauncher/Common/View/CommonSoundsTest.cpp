#include "GameLauncher/Common/View/CommonSounds.h"
#include "engine/assets/Assets.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/media/AudioClip.h"
#include <gtest/gtest.h>

using namespace GameLauncher;

// Playing one that is missing is silent, also in the log.
TEST(CommonSoundsTest, EachHasItsClip) {
    Testing::UseContent();
    using enum CommonSound;
    for (auto sound : {Click, Close, Tab, PopupOpen, PopupClose})
        EXPECT_TRUE(Assets::Load<AudioClip>("Common" + EnumName(sound)).Get<AudioClip>()) << EnumName(sound);
}
