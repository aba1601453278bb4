#include "GameLauncher/Model/AudioConfig.h"
#include "engine/testing/LogCapture.h"
#include <gtest/gtest.h>

namespace GameLauncher {
namespace {

TEST(LocalAudioData, TheFolderAfterTheFirstLanguagesFolderNamesTheLanguage) {
    Testing::LogCapture log;
    LocalAudioData sound;
    sound.SetAudioPath("Audio/Languages/ja/Languages/en/win.mp3");
    EXPECT_TRUE(sound.IsLanguage);
    EXPECT_EQ(sound.Language, "ja");
    sound.SetAudioPath("Audio/MoreLanguages/win.mp3");
    EXPECT_FALSE(sound.IsLanguage);
    EXPECT_EQ(sound.Language, "ja");
}

} // namespace
} // namespace GameLauncher
