/*
 * Plays the change of rank and waits for the user to go on. Show computes the data first, and
 * PlaySettlement runs the bar and then the stars from it. The skip key cancels just that task,
 * through _settlement, while the caller's token ends Show as a whole. A settlement that is skipped
 * or fails is replaced by the final state from the same data.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/RankSettleView/RankSettleMediator.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

void RankSettleMediator::OnLoaded() {
    OnClick(View()->Btn_Skip, [this] { _settlement.Cancel(); });
    OnClick(View()->Btn_GoOn, [this] { _isGoOnTapped = true; });
    _medal = ViewHelper::ConnectMediator<RankMedalMediator>(Self(), View()->rankMedalView);
    ShowKeys(false);
}

Task<> RankSettleMediator::Show(UserSeasonLevel currentRank, IM_PlayerSeasonInfo seasonInfo, EGameResult gameResult,
                                CancellationToken cancelToken) {
    auto showing = CancellationSource::Linked({Token(), cancelToken});
    auto token = showing.Token();
    RankSettleAnimData data(currentRank, seasonInfo);
    View()->InitElement(data.changedScore, gameResult == EGameResult::Fail);
    if (seasonInfo.expZeroReason == "low") Game::Toast(LanguageKey::RankIsLowest);
    if (seasonInfo.expZeroReason == "full") Game::Toast(LanguageKey::RankIsHighest);

    // Attempt turns a skip or an error into a status, so that Show can carry on.
    auto played = co_await Attempt(PlaySettlement(data, _settlement.Renew({token})));
    // Must come before the status is judged: the outer token cancels the settlement too, and that
    // must not pass for a skip.
    token.ThrowIfCancelled();
    if (played.Status == TaskStatus::Faulted) Log::Exception(played.Exception);
    if (played.Status != TaskStatus::Succeeded) ShowFinalState(data);
    ShowKeys(true);

    co_await Wait::Until([this] { return _isGoOnTapped; }, token);
    co_await View()->PlayHideAnimation(token);
}

Task<> RankSettleMediator::PlaySettlement(RankSettleAnimData data, CancellationToken token) {
    co_await _medal->Show(data.startLevel, token);
    // The address marks the last run, which works because `run` is a reference into the list.
    for (auto& run : data.items) co_await View()->PlayEnterAnimation(run, &run == &data.items.back(), token);
    // Without a change of stars, the pause is left out as well.
    if (data.starSteps.empty()) co_return;
    co_await Wait::Seconds(1, token);
    co_await _medal->ShowIncrement(data.starSteps, token);
}

void RankSettleMediator::ShowFinalState(const RankSettleAnimData& data) {
    View()->ResetShow(data.items.back().endValue);
    // Not awaited, so the key to go on appears without waiting for the medal.
    Forget(_medal->Show(data.LastLevel()));
}

void RankSettleMediator::ShowKeys(bool isComplete) {
    View()->Btn_Skip->Owner()->SetActive(!isComplete);
    View()->Btn_GoOn->Owner()->SetActive(isComplete);
}

} // namespace Tovrin
