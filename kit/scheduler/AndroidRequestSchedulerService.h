#pragma once
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/app/EOstrelState.h"
#include "kit/scheduler/AndroidRequest.h"

namespace Kesto::Kit::AndroidRequestScheduler {

using Kesto::Kit::AppBridge::EOstrelState;

// The gate for requests to the host, which cannot serve them between a game's start and the creation of its page.
class AndroidRequestSchedulerService : public BaseService {
public:
    // Follows the two from now on, instead of any before. They may go before the service does.
    void Register(const Property<EOstrelState>& gameState, const Property<bool>& isOstrelPageCreated);

    void OnStart() override;
    void OnDestroy() override;

    // Makes the request inside this call or, while the page is missing, in the first task step that finds it there.
    // When the page goes while the request runs, its answer is dropped and it is made again, though the host may have
    // carried it out. Closing the game cancels it, as the token does: a running one at once, a held one in the next
    // task step.
    template <class T> Task<T> ScheduleRequest(AndroidRequest<T> request, CancellationToken token = {}) {
        Task<T> attempt;
        co_await Schedule(
            [&](const CancellationToken& cutOff) { return attempt = Attach(request.ExecuteAsync(), cutOff); }, token);
        co_return co_await std::move(attempt);
    }

private:
    // Ends when an attempt has ended that is not to be repeated, however that went.
    Task<> Schedule(std::function<AnyTask(const CancellationToken&)> startAttempt, CancellationToken token);
    void UpdateState();

    EOstrelState _gameState = EOstrelState::None;
    bool _isPageCreated = false;
    Subscriptions _following;

    bool _running = false;
    bool _pending = false;
    CancellationSource _gameClosed, _pageLost;
};

} // namespace Kesto::Kit::AndroidRequestScheduler
