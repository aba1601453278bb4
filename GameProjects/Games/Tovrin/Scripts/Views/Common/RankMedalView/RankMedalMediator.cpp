/*
 * Fetches the host's resource for a level and then lets the view show it. Show sets a state
 * outright and ShowIncrement plays from the state on show to the next. Both go through
 * GetResUnified, which returns empty when there is no resource and throws when the caller or the
 * view is gone.
 */
#include "Tovrin/Scripts/Views/Common/RankMedalView/RankMedalMediator.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"

namespace Tovrin {

Task<> RankMedalMediator::Show(RankMedalLevel level, CancellationToken token) {
    View()->PhaseSequenceComplete();
    auto resource = co_await GetResUnified(level.LevelId, token);
    if (!resource) co_return Log::Error(Format("Show => 获取 SeasonLevelResource 失败 LevelId:{}", level.LevelId));
    level.LevelResource = *resource;
    View()->SetStarCount(level);
    // The default token cannot be cancelled, so a Show without one sets the medal with no
    // entrance.
    if (token.CanBeCancelled()) co_await Attach(View()->PlayPhaseA(), token);
}

Task<> RankMedalMediator::ShowIncrement(std::vector<RankMedalLevel> levels, CancellationToken token) {
    for (auto& level : levels) {
        auto resource = co_await GetResUnified(level.LevelId, token);
        if (!resource) {
            Log::Error(Format("ShowIncrement => 获取 SeasonLevelResource 失败 LevelId:{}", level.LevelId));
            continue;
        }
        level.LevelResource = *resource;
        // Awaited one at a time, because the view measures each change against the state that the
        // previous one left. After a skipped level the next is compared with the last one shown.
        co_await Attach(View()->IncrementStarCount(level), token);
    }
}

Task<std::optional<SeasonLevelResource>> RankMedalMediator::GetResUnified(int levelId, CancellationToken token) {
    auto unwanted = CancellationSource::Linked({token, Token()}).Token();
    auto ask = [=] { return Quiet(Game::Command<GetSeasonLevelResourceCommand>(unwanted)->Execute(levelId)); };
    // Cancelled while `unwanted` is not means that the command gave up by itself. If the second
    // try ends so too, the value is empty and the level counts as not found.
    auto answer = co_await ask();
    // A silent host is asked once more, or the screen would go without its medal.
    if (answer.Cancelled && !unwanted.IsCancelled()) answer = co_await ask();
    auto resource = answer.Value;
    // The answer may come in the very frame in which the view goes.
    if (unwanted.IsCancelled() || !View()) throw CancelledError();
    if (!resource) Log::Error("获取 SeasonLevelResource 失败");
    co_return resource;
}

} // namespace Tovrin
