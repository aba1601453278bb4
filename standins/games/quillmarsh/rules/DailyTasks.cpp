/*
 * Keeps one user's counts for a day and derives each task's status from them whenever it is asked.
 * Visit must come before the day's counting, for a new day wipes counts, listing and claims alike.
 * Claiming everything also needs an earlier MarkListed.
 */
#include "standins/games/quillmarsh/rules/DailyTasks.h"
#include <algorithm>

namespace StandIns::Marsh {
namespace {

constexpr int ChoreCount = int(Chore::SingInRoom);
constexpr int64_t SecondsInADay = 24 * 60 * 60;

} // namespace

void DailyTasks::Visit(int64_t day) {
    // Empty counts mark a record never visited, so that even day 0 gets its dropping in.
    if (day == _day && !_counts.empty()) return;
    *this = {};
    _day = day;
    Count(Chore::DropIn);
}

void DailyTasks::Count(Chore chore, int64_t amount) {
    _counts.resize(ChoreCount);
    _counts[int(chore) - 1] += std::clamp<int64_t>(amount, 0, SecondsInADay);
}

ChoreProgress DailyTasks::Progress(Chore chore) const {
    int64_t done = size_t(chore) <= _counts.size() ? _counts[int(chore) - 1] : 0;
    // Whole minutes count: 299 seconds make 4 of 5 and stay open, 300 make it ready.
    if (chore == Chore::PlayAWhile) done /= 60;
    int needed = chore == Chore::PassLevels || chore == Chore::PlayAWhile ? 5 : 1;
    auto status = done < needed ? ChoreStatus::Open : ChoreStatus::Ready;
    if (std::ranges::count(_claimed, chore)) status = ChoreStatus::Claimed;
    return {chore, int(std::min<int64_t>(done, needed)), needed, status};
}

std::vector<ChoreProgress> DailyTasks::List() const {
    std::vector<ChoreProgress> list;
    for (int number = 1; number <= ChoreCount; ++number) list.push_back(Progress(Chore(number)));
    // The order is that of ChoreStatus's numbers; within one status the tasks stay in order of
    // their own.
    std::ranges::stable_sort(list, {}, &ChoreProgress::status);
    return list;
}

int DailyTasks::ReadyCount() const { return std::ranges::count(List(), ChoreStatus::Ready, &ChoreProgress::status); }

void DailyTasks::MarkListed() {
    _listedReady.clear();
    for (auto& task : List())
        if (task.status == ChoreStatus::Ready) _listedReady.push_back(task.chore);
}

bool DailyTasks::Claim(int64_t taskId) {
    auto before = _claimed.size();
    // List returns a copy with the statuses from before, so adding to _claimed does not disturb
    // the loop.
    for (auto& task : List()) {
        bool meant = taskId == ClaimAll ? std::ranges::count(_listedReady, task.chore) : taskId == int(task.chore);
        if (meant && task.status == ChoreStatus::Ready) _claimed.push_back(task.chore);
    }
    return _claimed.size() > before;
}

} // namespace StandIns::Marsh
