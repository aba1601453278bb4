/*
 * Plays the first second of a real level song and watches the audio channels to see what is heard,
 * what waits and what calls back. Each test starts from SetUp, which downloads the level so that
 * PlayPiece has a clip. The count in piecesEnded tells a piece that has ended from one that is
 * only silent.
 */
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "kits/audio/AudioManager.h"

namespace Quillmarsh {
namespace {

using Orbel::Kit::OstrelSupport::AudioManager;

class Listening : public QuillmarshFixture {
protected:
    void SetUp() override {
        StartAtLevel(5);
        ASSERT_TRUE(Await(GameMapDownloader::Ins()->LoadCurrentLevel(StyleType::T_00)));
    }

    // The first second of the level's song.
    void PlayPiece() {
        auto song = GameMapDownloader::Ins()->GetCurrentLevel(StyleType::T_00)->audio;
        AudioService::Ins()->PlayMusicSegment(song, 0, 1000, [this](bool) { piecesEnded++; });
    }

    static bool IsHeard(const std::string& unit) {
        auto source = AudioManager::GetSoundUnit(unit)->Source();
        return source && source->IsPlaying();
    }

    int piecesEnded = 0;
};

TEST_F(Listening, TheSwitchSilencesSoundsButNotTheSong) {
    for (bool isOn : {true, false}) {
        // Ends what the pass before has left, or its sound could still be heard in the pass with
        // the switch off.
        AudioService::Ins()->StopAll();
        SettingModel::Ins()->SetSound(isOn);
        AudioService::Ins()->PlaySound(ESoundName::LevelFailed_10);
        PlayPiece();
        hand.Wait(0.3);
        EXPECT_EQ(IsHeard(AudioManager::DEFAULT_SOUND), isOn);
        EXPECT_TRUE(IsHeard(AudioManager::DEFAULT_MUSIC));
    }
}

TEST_F(Listening, ThePieceWaitsWhileTheAppIsNotInFront) {
    PlayPiece();
    world.host.SetFocus(false);
    hand.Wait(2);
    // Two seconds are twice the piece's length, so it would have ended by now had it gone on.
    EXPECT_EQ(piecesEnded, 0);
    world.host.SetFocus(true);
    hand.Wait(2);
    EXPECT_EQ(piecesEnded, 1);
}

TEST_F(Listening, APieceThatBeginsBehindTheHostsPageWaitsForItsClose) {
    world.host.pages.OpenRecharge();
    hand.Wait(0.1);
    // Here the pause comes before the piece, so no change of focus follows to hold it back;
    // PlayMusicSegment has to do that itself.
    PlayPiece();
    hand.Wait(2);
    EXPECT_EQ(piecesEnded, 0);
    world.host.screen.ClosePage();
    hand.Wait(2);
    EXPECT_EQ(piecesEnded, 1);
}

TEST_F(Listening, TheCloseEndsThePieceAndLeavesNoPauseForTheNextGame) {
    PlayPiece();
    Game::Context().As<QuillmarshContext>()->IsIOSBackground.Set(true);
    EXPECT_FALSE(IsHeard(AudioManager::DEFAULT_MUSIC));
    Close();
    EXPECT_FALSE(IsHeard(AudioManager::DEFAULT_MUSIC));
    // Silence does not tell a stopped channel from a paused one, so the pause is checked by
    // itself.
    EXPECT_FALSE(AudioManager::GetSoundUnit(AudioManager::DEFAULT_MUSIC)->Pause());
    hand.Wait(2);
    EXPECT_EQ(piecesEnded, 0);
}

} // namespace

} // namespace Quillmarsh
