#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/GameContext/Service/TaskService.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "Quillmarsh/Scripts/Utils/DateTimeUtils.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include <algorithm>

namespace Quillmarsh {

namespace {

struct OpenClaims {
    static constexpr auto Key = "OpenClaims", File = "claims";

    std::vector<Claim> claims;
    FIELDS(claims)
};

std::vector<Claim> NotedClaims() { return PlayerInfoPrefs::Read<OpenClaims>().value_or(OpenClaims()).claims; }

std::vector<Claim> NotedClaims(ClaimKind kind) {
    auto claims = NotedClaims();
    std::erase_if(claims, [&](auto& claim) { return claim.kind != kind; });
    return claims;
}

bool IsAmong(const Claim& claim, const std::vector<Claim>& claims) {
    return std::ranges::any_of(claims, std::bind_front(&Claim::IsSame, claim));
}

void SetNoted(const std::vector<Claim>& claims, bool isOpen) {
    auto noted = NotedClaims();
    std::erase_if(noted, [&](auto& claim) { return IsAmong(claim, claims); });
    if (isOpen) noted.insert(noted.end(), claims.begin(), claims.end());
    PlayerInfoPrefs::Write(OpenClaims{std::move(noted)});
}

// A server that has not granted the claim yet may still have its request before it. A purchase cannot wait for that: it
// holds up every other save.
bool MayStillBeGranted(const Claim& claim) {
    constexpr int64_t LatestMs = 60'000;
    return claim.kind != ClaimKind::Purchase && AOT::TimeHelper::TimestampMs() < claim.time + LatestMs;
}

// Raises when the server cannot be asked.
Task<bool> IsGranted(Claim claim) {
    switch (claim.kind) {
    case ClaimKind::DailyTask: {
        // The task was done, and today's list says nothing of an earlier day's.
        if (DateTimeUtils::GetDay(claim.time) != DateTimeUtils::GetToday()) co_return true;
        auto today = co_await TaskService::Ins()->GetDailyTasks();
        co_return std::ranges::any_of(
            today.tasks, [&](auto& task) { return task.taskId == claim.id && task.status == TaskData::Claimed; });
    }
    case ClaimKind::Series: {
        auto all = co_await PostcardApiService::Ins()->GetPostcardSeries();
        co_return std::ranges::any_of(all.list, [&](auto& series) {
            return series.seriesId == claim.id && series.rewardReceive == HttpSeriesListData::RewardClaimed;
        });
    }
    case ClaimKind::SentCopy: {
        auto copies = co_await PostcardApiService::Ins()->GetPostcardDetails(claim.postcardId, claim.id);
        co_return !copies.list.empty() && copies.list.front().status == PostcardStatus::Sent;
    }
    case ClaimKind::Purchase: co_return (co_await UserDataService::Ins()->GetKeyItemsData()).userData == claim.keyItems;
    }
    co_return false;
}

} // namespace

std::vector<ItemDataCount> Claim::Rewards(const ItemCounts& counts) {
    std::vector<ItemDataCount> rewards;
    for (auto& [type, count] : counts) rewards.push_back({type, count});
    return rewards;
}

bool Claim::IsSame(const Claim& other) const {
    bool isOtherDay = kind == ClaimKind::DailyTask && DateTimeUtils::GetDay(time) != DateTimeUtils::GetDay(other.time);
    return kind == other.kind && id == other.id && keyItems == other.keyItems && !isOtherDay;
}

Task<bool> Claims::Make(std::vector<Claim> claims, Request request) {
    if (claims.empty()) co_return false;
    auto& latest = _latest[claims.front().kind];
    while (latest && !latest.Finished()) co_await Task<bool>(latest);
    for (auto& claim : claims) claim.time = AOT::TimeHelper::TimestampMs();
    std::erase_if(claims, [this](auto& claim) { return IsAmong(claim, _credited); });
    if (claims.empty()) co_return false;
    auto sending = latest = Send(std::move(claims), std::move(request));
    co_return co_await sending;
}

Task<bool> Claims::Settle(ClaimKind kind) {
    auto open = NotedClaims(kind);
    if (open.empty()) co_return true;
    auto& latest = _latest[kind];
    if (!latest || latest.Finished()) latest = Inquire(std::move(open));
    co_await Task<bool>(latest);
    co_return NotedClaims(kind).empty();
}

void Claims::SettleAll() {
    for (auto& claim : NotedClaims()) Forget(Settle(claim.kind));
}

bool Claims::IsOpenPurchase(const std::string& keyItems) {
    return std::ranges::count(NotedClaims(ClaimKind::Purchase), keyItems, &Claim::keyItems) > 0;
}

Task<bool> Claims::Send(std::vector<Claim> claims, Request request) {
    auto openBefore = claims;
    std::erase_if(openBefore, [noted = NotedClaims()](auto& claim) { return !IsAmong(claim, noted); });
    SetNoted(claims, true);
    auto result = co_await request();
    if (result.IsSuccess()) {
        Credit(claims);
        co_return true;
    }
    if (result.IsUnanswered()) co_return co_await Inquire(claims);
    SetNoted(claims, false);
    SetNoted(openBefore, true);
    co_return !openBefore.empty() && co_await Inquire(openBefore);
}

Task<bool> Claims::Inquire(std::vector<Claim> claims) {
    bool areAllGranted = true;
    try {
        for (auto& claim : claims) {
            if (co_await IsGranted(claim)) {
                Credit({claim});
            } else {
                if (!MayStillBeGranted(claim)) SetNoted({claim}, false);
                areAllGranted = false;
            }
        }
    } catch (const std::exception& error) {
        Log::Warning(this, "A claim stays open: ", error.what());
        co_return false;
    }
    co_return areAllGranted;
}

void Claims::Credit(const std::vector<Claim>& claims) {
    SetNoted(claims, false);
    ItemCounts earned;
    for (auto& claim : claims)
        for (auto& reward : claim.rewards) earned[reward.itemType] += reward.count;
    std::ranges::copy(claims, std::back_inserter(_credited));
    GameDataEx::Grant(earned);
    PlayerInfoPrefs::Write(*GameDataHander::Ins()->UserData());
}

} // namespace Quillmarsh
