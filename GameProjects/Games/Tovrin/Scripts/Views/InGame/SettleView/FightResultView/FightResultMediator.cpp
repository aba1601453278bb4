/*
 * Shows the effect and plays the sound of a battle's result, then removes its own screen. The skip
 * key, the caller's token and the end of the mediator's life all meet in one linked source, so a
 * single timed wait covers each way out.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/FightResultView/FightResultMediator.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "engine/tasks/Wait.h"

namespace Tovrin {

void FightResultView::PlayEnterAnimation(FightResultType fightResultType, std::function<void()> finishCall) {
    // The array follows the order of FightResultType: Fail, Win, Tie.
    auto effect = std::array{FailEffect, WinEffect, TieEffect}.at(size_t(fightResultType));
    effect->Owner()->SetActive(true);
    effect->Play();
    if (finishCall) Forget(CallWhenOver(effect, std::move(finishCall)));
}

Task<> FightResultView::CallWhenOver(Ref<ParticleSystem> effect, std::function<void()> finishCall) {
    // The effect may be destroyed during the wait; an empty reference counts as over.
    co_await Wait::Until([effect] { return !effect || !effect->IsAlive(); }, Token());
    finishCall();
}

Task<> FightResultMediator::Show(EGameResult gameResult, CancellationToken cancelToken) {
    using enum EAudioName;
    using enum FightResultView::FightResultType;
    auto life = Token();
    auto showing = CancellationSource::Linked({life, cancelToken});
    OnClick(View()->Btn_Skip, [showing] { showing.Cancel(); });

    _playAudioName =
        std::array{GameResultPage_Victory, GameResultPage_Defeat, GameResultPage_Draw}.at(size_t(gameResult));
    PlaySound(*_playAudioName);
    // EGameResult counts victory, defeat, draw, unlike FightResultType, so a cast would swap the
    // first two: defeat is 1 there, but Fail is 0.
    View()->PlayEnterAnimation(std::array{Win, Fail, Tie}.at(size_t(gameResult)));
    // Quiet keeps a cancelled wait from throwing, so that a skip still reaches the removal below.
    co_await Quiet(Wait::Seconds(ShowSeconds, showing.Token()));
    if (!life.IsCancelled()) ViewHelper::Remove(Self());
}

void FightResultMediator::OnDestroy() {
    // Empty if the screen goes before Show has chosen a sound.
    if (_playAudioName) StopSound(*_playAudioName);
}

} // namespace Tovrin
