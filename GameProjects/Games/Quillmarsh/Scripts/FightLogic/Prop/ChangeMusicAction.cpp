#include "Quillmarsh/Scripts/FightLogic/Prop/ChangeMusicAction.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/PropTip.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"

namespace Quillmarsh {

void ChangeMusicAction::OnRun(Vec3, const std::vector<Vec3>&) {
    LyricsFightController::Instance()->StopAllAudio();
    Forget(CoverScreen(RunToken()));
}

Task<> ChangeMusicAction::CoverScreen(CancellationToken token) {
    if (LyricsFightManager::Instance()->IsGuide) {
        auto title = LyricsFightController::LevelScreen()->View()->TopPanel->MusicNameTextFitter;
        TutorialMediator::Data tip{.IsForbidFadeIn = true,
                                   .TipWorldPos = title->Position() - Vec3{0, 0.55f, 0},
                                   .Tip = Game::Text(LanguageKey::NewSongDoes),
                                   .ShowTipCorner = EShowTipCorner::TopRight};
        co_await ShowPropTip(tip, title, token);
    }
    _isCovering = true;
    co_await EffectLayer()->PlayCloudTween(true).Wait(token, OnCancel::StopAndCancel);

    auto changeSong = std::exchange(OnChangeMusicEvent, {});
    if (!changeSong || GameDataHander::Ins()->IsGameOver) co_return CloseCloudAnimation();
    PlaySound(ESoundName::ItemChangeMusic_9);
    changeSong();
}

void ChangeMusicAction::CloseCloudAnimation() {
    if (std::exchange(_isCovering, false)) Forget(UncoverScreen(RunToken()));
}

Task<> ChangeMusicAction::UncoverScreen(CancellationToken token) {
    co_await EffectLayer()->PlayCloudTween(false).Wait(token, OnCancel::FinishAndCancel);
    Finish(ItemTypeEnum::ChangeMusic);
}

void ChangeMusicAction::Stop() {
    OnChangeMusicEvent = {};
    PropActionBase::Stop();
    if (std::exchange(_isCovering, false) && EffectLayer()) EffectLayer()->PlayCloudTween(false);
}

} // namespace Quillmarsh
