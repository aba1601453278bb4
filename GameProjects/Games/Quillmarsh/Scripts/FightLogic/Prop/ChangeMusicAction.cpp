/*
 * Swaps the level's song while clouds hide the screen. OnRun silences the audio and starts
 * ChangeBehindClouds, which awaits the steps in turn: a tip in the tutorial, clouds closing, the
 * song change, clouds opening, Finish. _isCovering is shared with Stop, and tells it whether the
 * clouds still have to be opened.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/ChangeMusicAction.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsView.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/PropTip.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"

namespace Quillmarsh {

void ChangeMusicAction::OnRun(Vec3, const std::vector<Vec3>&) {
    LyricsFightController::Instance()->StopAllAudio();
    Forget(ChangeBehindClouds(RunToken()));
}

Task<> ChangeMusicAction::ChangeBehindClouds(CancellationToken token) {
    if (LyricsFightManager::Instance()->IsGuide) co_await ShowTip(token);
    // Set before the tween starts, so that a Stop while the clouds are still closing opens them
    // again.
    _isCovering = true;
    co_await EffectLayer()->PlayCloudTween(true).Wait(token, OnCancel::StopAndCancel);
    // The last line can be cleared while the clouds close, and that pass stands.
    if (!GameDataHander::Ins()->IsGameOver) co_await OnChangeMusicEvent(token);
    co_await CloseCloudAnimation(token);
    Finish();
}

Task<> ChangeMusicAction::ShowTip(CancellationToken token) {
    auto title = LevelView()->TopPanel->MusicNameTextFitter;
    return ShowPropTip({.IsForbidFadeIn = true,
                        .TipWorldPos = title->Position() - Vec3{0, 0.55f, 0},
                        .Tip = Game::Text(LanguageKey::NewSongDoes),
                        .ShowTipCorner = EShowTipCorner::TopRight},
                       title, token);
}

Task<> ChangeMusicAction::OnChangeMusicEvent(CancellationToken token) {
    auto game = LyricsFightManager::Instance();
    auto props = ProUsingHelper::Ins();
    bool isFree = game->IsGuide;
    PlaySound(ESoundName::ItemChangeMusic_9);
    bool isLoaded = co_await Attach(GameMapDownloader::Ins()->ReplaceCurrentLevel(game->Map(), isFree), token);
    // The level can end during the load, so the game-over flag is read a second time. Returning
    // here leaves the old song in place, and the caller still opens the clouds and finishes.
    if (!isLoaded || GameDataHander::Ins()->IsGameOver) co_return;
    props->ChangeMusicDisposeProp();
    props->prop_frozen->Hide();
    // ChangeMusic must stay on the left of the &&: with isFree tested first, the tutorial would
    // skip the change itself. The prop is used up only when the change succeeds outside the
    // tutorial.
    if (game->ChangeMusic(ELevelSong::Replacement) && !isFree) GameDataEx::UseUp(row.type);
}

Task<> ChangeMusicAction::CloseCloudAnimation(CancellationToken token) {
    // This is a plain function, not a coroutine, so the flag is cleared as soon as it is called,
    // and a Stop during the opening does not start a second one.
    _isCovering = false;
    return EffectLayer()->PlayCloudTween(false).Wait(token, OnCancel::FinishAndCancel);
}

void ChangeMusicAction::Stop() {
    PropActionBase::Stop();
    // The exchange clears the flag as it reads it, so a repeated Stop does not replay the opening.
    if (std::exchange(_isCovering, false) && EffectLayer()) EffectLayer()->PlayCloudTween(false);
}

} // namespace Quillmarsh
