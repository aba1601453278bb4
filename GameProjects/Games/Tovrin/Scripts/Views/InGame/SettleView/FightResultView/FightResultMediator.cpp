#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SettleView/FightResultView/FightResultMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

void FightResultView::PlayEnterAnimation(EGameResult gameResult) {
    auto effect = std::array{WinEffect, FailEffect, TieEffect}.at(size_t(gameResult));
    effect->Owner()->SetActive(true);
    effect->Play();
}

Task<> FightResultMediator::Show(EGameResult gameResult, CancellationToken cancelToken) {
    using enum EAudioName;
    auto life = Token();
    auto showing = CancellationSource::Linked({life, cancelToken});
    OnClick(View()->Btn_Skip, [showing] { showing.Cancel(); });

    _playAudioName =
        std::array{GameResultPage_Victory, GameResultPage_Defeat, GameResultPage_Draw}.at(size_t(gameResult));
    PlaySound(*_playAudioName);
    View()->PlayEnterAnimation(gameResult);
    co_await Quiet(Wait::Seconds(ShowSeconds, showing.Token()));
    if (!life.IsCancelled()) ViewHelper::Remove(Self());
}

void FightResultMediator::OnDestroy() {
    if (_playAudioName) StopSound(*_playAudioName);
}

} // namespace Tovrin
