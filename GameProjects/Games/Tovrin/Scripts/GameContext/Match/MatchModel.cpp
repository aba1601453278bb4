/*
 * Keeps the state of a matching run and reports it through properties. The setters store their
 * records before they announce, so a watcher that wakes can read the matching data at once.
 * SetMatchGroupData announces nothing, so it belongs before SetMatchSuccess, and SetCancelMatch
 * compares rooms against what it stored.
 */
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/io/Random.h"
#include "foundation/TimeHelper.h"
#include <algorithm>

namespace Tovrin {
namespace {

// An equal value goes out through Notify and a different one through Set, so a message that
// repeats the last one still reaches the watchers.
template <class T> void Announce(Property<T>& property, T value) {
    property.Value() == value ? property.Notify() : property.Set(std::move(value));
}

} // namespace

void MatchModel::Reset() {
    _matchId.clear();
    _tips.clear();
    _failedData.Set({});
    _matchGroupData = {};
    _cancelMatchData = {};
    _confirmData = {};
    // Set and not Announce, as a flag that is already false needs no forced report. The records
    // above are emptied first, so a watcher of these flags finds no data of the old run.
    for (auto* flag : {&_isCancelMatch, &_isMatchSuccess, &_isSelectElf}) flag->Set(false);
    _confirmCount.Set(0);
}

void MatchModel::ClearRequestMatchTimestampMs() {
    SetRequestMatchTimestampMs(0);
    // Cleared apart from the timestamps, because setting those for a further join must keep the
    // sum so far.
    _requestMatchDuration = 0;
}

std::vector<MatchTip> MatchModel::GetMatchTips() const {
    auto tips = _tips;
    // The shuffle must come before the stable sort, which keeps the shuffled order among equal
    // weights. Weights 1, 5, 5 give both fives in either order, then the 1. `tips` is a copy, so
    // the stored order stays.
    Random::Common().Shuffle(tips);
    std::ranges::stable_sort(tips, std::greater(), &MatchTip::weight);
    return tips;
}

void MatchModel::SetMatchSuccess(bool isSuccess) {
    _requestMatchSuccessTimestampMs = TimeHelper::TimestampMs();
    // Needs the timestamp of the present join, and one call for each join, since the span is
    // counted from there every time. Joins that waited 4000 ms and 2500 ms add up to 6.5 seconds.
    // The value of isSuccess makes no difference to the sum.
    _requestMatchDuration += (_requestMatchSuccessTimestampMs - _requestMatchTimestampMs) / 1000.f;
    Announce(_isMatchSuccess, isSuccess);
}

void MatchModel::SetMatchFailed(std::string reason) { Announce(_failedData, {std::move(reason)}); }

float MatchModel::ConformLeftSecond() const {
    constexpr float Grace = 1.5f;
    // With 4000 ms to the deadline this gives 5.5 seconds.
    return TimeHelper::MillisecondsUntil(_matchGroupData.confirmEndTime) / 1000.f + Grace;
}

bool MatchModel::IsOwnConfirmed() const { return std::ranges::count(_confirmData.confirmUserIds, Game::UserId()) > 0; }

void MatchModel::SetConfirmData(IM_MATCHCONFIRM confirmation) {
    _confirmData = std::move(confirmation);
    // Comes after the record is stored, so that a watcher of the count can ask IsOwnConfirmed.
    Announce(_confirmCount, int(_confirmData.confirmUserIds.size()));
}

void MatchModel::SetCancelMatch(IM_MATCHCANCEL cancellation) {
    // A late message about an earlier room must not cancel the present match.
    if (cancellation.roomId != _matchGroupData.roomId) return;
    _cancelMatchData = std::move(cancellation);
    Announce(_isCancelMatch, true);
}

void MatchModel::SetSeletElfData(const IM_SELECTSPRITE& pick) {
    // Ends the run before the announcement, so IsWaitingFor already refuses further results when
    // the watchers run.
    _isMatchProcess = false;
    // Makes up for confirmations that did not arrive. With one confirmed id and two players in the
    // pick, the list is rebuilt from both and announced before the pick itself. Only the sizes are
    // compared, and a pick without players leaves the confirmations as they are.
    if (!pick.players.empty() && pick.players.size() != _confirmData.confirmUserIds.size()) {
        IM_MATCHCONFIRM all{_confirmData.roomId, _confirmData.updateTime};
        for (auto& player : pick.players) all.confirmUserIds.push_back(player.userId);
        SetConfirmData(all);
    }
    Announce(_isSelectElf, true);
}

void MatchModel::OnDestroy() {
    // Takes in _isConnectIM and _isAddIMGroup too, which Reset leaves alone. A new property must
    // be added here as well.
    for (auto* flag : {&_isConnectIM, &_isCancelMatch, &_isMatchSuccess, &_isAddIMGroup, &_isSelectElf})
        flag->Dispose();
    _failedData.Dispose();
    _confirmCount.Dispose();
}

} // namespace Tovrin
