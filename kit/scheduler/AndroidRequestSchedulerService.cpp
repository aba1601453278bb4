/*
 * Holds requests while a started game has no page and repeats those cut off when the page goes.
 * Changes of the two followed properties reach UpdateState, which sets the pending flag and renews
 * a cancellation source; Schedule waits for the flag and runs each attempt under both sources.
 */
#include "kit/scheduler/AndroidRequestSchedulerService.h"
#include "engine/tasks/Wait.h"

namespace Kesto::Kit::AndroidRequestScheduler {

void AndroidRequestSchedulerService::Register(const Property<EOstrelState>& gameState,
                                              const Property<bool>& isOstrelPageCreated) {
    _following.Dispose();
    _following += gameState.SubscribeChanges([this](EOstrelState state) {
        _gameState = state;
        UpdateState();
    });
    _following += isOstrelPageCreated.SubscribeChanges([this](bool isCreated) {
        _isPageCreated = isCreated;
        UpdateState();
    });
    _gameState = gameState.Value();
    _isPageCreated = isOstrelPageCreated.Value();
    UpdateState();
}

void AndroidRequestSchedulerService::OnStart() { _running = true; }

void AndroidRequestSchedulerService::OnDestroy() {
    _running = _pending = false;
    _following.Dispose();
    _gameClosed.Renew();
}

void AndroidRequestSchedulerService::UpdateState() {
    // The old value is kept because only the change to pending cuts off running attempts.
    bool wasPending = std::exchange(_pending, _gameState == EOstrelState::StartGame && !_isPageCreated);
    if (_gameState == EOstrelState::CloseGame)
        _gameClosed.Renew();
    else if (_pending && !wasPending)
        _pageLost.Renew();
}

Task<> AndroidRequestSchedulerService::Schedule(std::function<AnyTask(const CancellationToken&)> startAttempt,
                                                CancellationToken token) {
    if (!_running) throw Error("The host request scheduler is not running");
    auto unwanted = CancellationSource::Linked({token, _gameClosed.Token()});
    while (true) {
        if (_pending) co_await Wait::Until([this] { return !_pending; }, unwanted.Token());

        // Taken anew for each attempt, since the token of the last one is already cancelled.
        auto pageLost = _pageLost.Token();
        auto cutOff = CancellationSource::Linked({unwanted.Token(), pageLost});
        auto outcome = co_await Attempt(startAttempt(cutOff.Token()));
        // Repeats only what the lost page cancelled. A request's own cancellation, the caller's
        // token and a closed game are final.
        if (outcome.Status != TaskStatus::Cancelled || !pageLost.IsCancelled() || unwanted.IsCancelled()) co_return;
    }
}

} // namespace Kesto::Kit::AndroidRequestScheduler
