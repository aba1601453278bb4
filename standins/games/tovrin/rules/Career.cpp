/*
 * Carries a user's tickets, daily tasks, seasons and points through time and duels. CatchUp
 * applies what the passing time has brought. A duel takes its ticket with StakeTicket, and Book
 * settles the stake together with points, tasks and history.
 */
#include "standins/games/tovrin/rules/Career.h"
#include "standins/games/tovrin/rules/Unlocks.h"
#include <algorithm>
#include <ranges>
#include <utility>

namespace StandIns::SongQuiz {

void Tickets::Refill(int64_t now) {
    constexpr int64_t MsForOne = MinutesForOne * 60 * 1000;
    // `since` moves in whole steps, so a part of a wait is kept: with 2 tickets and 25 minutes
    // gone, 2 are added and 5 minutes count towards the next.
    for (; count < Allowance && now - since >= MsForOne; since += MsForOne) ++count;
}

void Tickets::Set(int newCount, int64_t now) {
    // At a full count `since` stands still and grows old. Without a fresh start, a ticket spent
    // then would come back at once. Below the allowance, the running wait goes on.
    if (count >= Allowance) since = now;
    count = newCount;
}

int DaysTasks::Progress(int task) const {
    int counts[] = {duels, rightAnswers, wins};
    // The order must be that of DailyTaskTable. IsReady tests for equality with the goal, so 12
    // right answers have to count as 10.
    return std::min(counts[task], DailyTaskTable[task].goal);
}

bool DaysTasks::IsClaimed(int task) const { return std::ranges::count(claimed, task) > 0; }

int DaysTasks::ReadyCount() const {
    int ready = 0;
    for (int task = 0; task < std::ssize(DailyTaskTable); ++task) ready += IsReady(task);
    return ready;
}

Season Season::Next(int64_t from) const {
    // At 100 points a star, 730 points make 7 stars, halved to 3, so the new season begins with
    // 300.
    return {id + 1, from, from + LengthMs, std::max(1, Stars() / 2) * PointsInAStar};
}

void Career::CatchUp(int64_t now, int today) {
    if (season.id == 0) season = season.Next(now);
    while (now >= season.end) BeginNextSeason(season.end);
    if (tasks.day != today) tasks = {today};
    tickets.Refill(now);
}

void Career::BeginNextSeason(int64_t from) {
    season.end = from;
    // A season without a duel leaves an older unclaimed reward in place.
    if (season.played) rewardedSeason = season;
    lastSeason = std::exchange(season, season.Next(from));
    seasonIsNews = true;
}

void Career::SetPoints(int points) {
    season.points = points;
    mostStars = std::max(mostStars, season.Stars());
}

int Career::Form() const {
    constexpr int Counted = 5;
    int form = 0;
    for (auto& duel : duels | std::views::take(Counted))
        form += (duel.outcome == Outcome::Win) - (duel.outcome == Outcome::Loss);
    return form;
}

int Career::StepsReached() const {
    // `mostStars` starts at 1, which alone would unlock steps before the first duel.
    if (playNum == 0 && mostStars <= 1) return 0;
    return std::ranges::count_if(UnlockSteps, [this](auto& step) { return step.stars <= mostStars; });
}

void Career::StakeTicket(int64_t now) {
    tickets.Set(tickets.count - 1, now);
    ticketAtStake = true;
}

void Career::ReturnStake() {
    if (std::exchange(ticketAtStake, false)) ++tickets.count;
}

RankChange Career::Book(DuelRecord duel, bool ranked) {
    // This must come before the flag is cleared, or the ticket would be lost.
    if (duel.outcome == Outcome::RivalLeft) ReturnStake();
    ticketAtStake = false;
    ++playNum;
    tasks.duels += duel.outcome != Outcome::Left;
    tasks.wins += duel.outcome == Outcome::Win || duel.outcome == Outcome::RivalLeft;
    tasks.rightAnswers += duel.rightAnswers;

    auto change = ranked ? RankChange::After(duel.outcome, season.points) : RankChange{};
    SetPoints(season.points + change.seasonExp);
    season.played |= ranked;
    duel.points = change.seasonExp;
    duels.insert(duels.begin(), duel);
    duels.resize(std::min(duels.size(), DuelsKept));
    return change;
}

void Career::ClaimTask(int task) {
    if (!tasks.IsReady(task)) return;
    tasks.claimed.push_back(task);
    tickets.count += DailyTaskTable[task].tickets;
}

void Career::ClaimSeasonReward() {
    if (std::exchange(rewardedSeason, {}).id != 0) tickets.count += Season::RewardTickets;
}

} // namespace StandIns::SongQuiz
