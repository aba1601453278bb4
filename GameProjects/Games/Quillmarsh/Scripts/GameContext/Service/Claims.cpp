/*
 * Takes claims from the request to the credited reward, and keeps a list on the device of those
 * whose outcome is unknown. Make hands its request to Send, which notes the claims first and then,
 * by the answer, credits them, drops them or lets Inquire ask. Settle goes straight to Inquire,
 * which reads each claim's fate from the server's data and ends in Credit, GiveUp or a claim left
 * open. Both enter their task in _latest, so that each kind has one under way at a time.
 */
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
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

bool IsAmong(const Claim& claim, const std::vector<Claim>& claims) {
    return std::ranges::any_of(claims, std::bind_front(&Claim::IsSame, claim));
}

// The same claims are taken out before they are added, so one that is tried again replaces its old
// entry, with the new time, and is not listed twice.
void SetNoted(const std::vector<Claim>& claims, bool isOpen) {
    auto noted = NotedClaims();
    std::erase_if(noted, [&](auto& claim) { return IsAmong(claim, claims); });
    if (isOpen) noted.insert(noted.end(), claims.begin(), claims.end());
    PlayerInfoPrefs::Write(OpenClaims{std::move(noted)});
}

// A server that has not granted the claim yet may still have its request before it.
bool MayStillBeGranted(const Claim& claim) {
    constexpr int64_t LatestMs = 60'000;
    // A claim requested at 100,000 ms may be granted until just before 160,000.
    return AOT::TimeHelper::TimestampMs() < claim.time + LatestMs;
}

int64_t VersionOf(const std::string& keyItems) {
    return keyItems.empty() ? 0 : ReadJson<KeyItemsData>(keyItems).Version;
}

ENUM(ClaimFate, Open, Granted, Overtaken)

ClaimFate GrantedIf(bool isGranted) { return isGranted ? ClaimFate::Granted : ClaimFate::Open; }

// Raises when the server cannot be asked.
Task<ClaimFate> FateOf(Claim claim) {
    // An answer that shows no grant gives Open and not a refusal. Inquire then goes by the claim's
    // age.
    switch (claim.kind) {
    case ClaimKind::DailyTask: {
        // The task was done, and today's list says nothing of an earlier day's.
        if (DateTimeUtils::GetDay(claim.time) != DateTimeUtils::GetToday()) co_return ClaimFate::Granted;
        auto today = co_await TaskService::Ins()->GetDailyTasks();
        co_return GrantedIf(std::ranges::any_of(
            today.tasks, [&](auto& task) { return task.taskId == claim.id && task.status == TaskData::Claimed; }));
    }
    case ClaimKind::Series: {
        auto all = co_await PostcardApiService::Ins()->GetPostcardSeries();
        co_return GrantedIf(std::ranges::any_of(all.list, [&](auto& series) {
            return series.seriesId == claim.id && series.rewardReceive == HttpSeriesListData::RewardClaimed;
        }));
    }
    case ClaimKind::SentCopy: {
        auto copies = co_await PostcardApiService::Ins()->GetPostcardDetails(claim.postcardId, claim.id);
        co_return GrantedIf(!copies.list.empty() && copies.list.front().status == PostcardStatus::Sent);
    }
    case ClaimKind::Purchase: {
        auto stored = (co_await UserDataService::Ins()->GetKeyItemsData()).userData;
        // Another device has gone on from there, and the next start takes over what it has. Or this one has given up.
        bool isOvertaken = stored != claim.keyItems && VersionOf(stored) >= VersionOf(claim.keyItems);
        co_return isOvertaken ? ClaimFate::Overtaken : GrantedIf(stored == claim.keyItems);
    }
    }
    co_return ClaimFate::Open;
}

// What is saved from now on takes the place of a purchase, whenever the server gets that.
void GoOnAbove(const Claim& claim) {
    if (claim.kind != ClaimKind::Purchase) return;
    auto& version = GameDataHander::Ins()->UserData()->Version;
    // Only ever raises the record: 12 becomes 1010 for a purchase at 1010, while 1015 stays.
    version = std::max(version, VersionOf(claim.keyItems));
}

} // namespace

std::vector<ItemDataCount> Claim::Rewards(const ItemCounts& counts) {
    std::vector<ItemDataCount> rewards;
    for (auto& [type, count] : counts) rewards.push_back({type, count});
    return rewards;
}

bool Claim::IsSame(const Claim& other) const {
    bool isOtherDay = kind == ClaimKind::DailyTask && DateTimeUtils::GetDay(time) != DateTimeUtils::GetDay(other.time);
    // Rewards do not count, and neither does the time, but for the day of a daily task.
    return kind == other.kind && id == other.id && keyItems == other.keyItems && !isOtherDay;
}

Task<bool> Claims::Make(std::vector<Claim> claims, Request request) {
    if (claims.empty()) co_return false;
    // This reference stays good over the waits, since std::map does not move its entries. The loop
    // looks again after each wait, because another caller may have entered its own request by
    // then.
    auto& latest = _latest[claims.front().kind];
    while (latest && !latest.Finished()) co_await Task<bool>(latest);
    // Set after the wait, so that the minute counts from the sending. It also has to come before
    // IsCredited, which compares the day of a daily task.
    for (auto& claim : claims) claim.time = AOT::TimeHelper::TimestampMs();
    // The request waited for may just have credited the same claims.
    std::erase_if(claims, std::bind_front(&Claims::IsCredited, this));
    if (claims.empty()) co_return false;
    // A copy is awaited, since the entry in _latest may pass to another caller's request.
    auto sending = latest = Send(std::move(claims), std::move(request));
    co_return co_await sending;
}

Task<bool> Claims::Settle(ClaimKind kind) {
    auto open = Open(kind);
    if (open.empty()) co_return true;
    auto& latest = _latest[kind];
    if (!latest || latest.Finished()) latest = Inquire(std::move(open));
    co_await Task<bool>(latest);
    // The list is read again because Inquire gives false for claims that it has just closed as
    // overtaken or given up.
    co_return Open(kind).empty();
}

void Claims::SettleAll() {
    // The loop runs over a copy, so the stored list may change meanwhile. With two open claims of
    // a kind, the second call joins the first one's inquiry if that still runs.
    for (auto& claim : NotedClaims()) Forget(Settle(claim.kind));
}

bool Claims::IsCredited(const Claim& claim) const { return IsAmong(claim, _credited); }

std::vector<Claim> Claims::Open(ClaimKind kind) {
    auto claims = NotedClaims();
    std::erase_if(claims, [&](auto& claim) { return claim.kind != kind; });
    return claims;
}

bool Claims::IsOpenPurchase(const std::string& keyItems) {
    return std::ranges::count(Open(ClaimKind::Purchase), keyItems, &Claim::keyItems) > 0;
}

Task<bool> Claims::Send(std::vector<Claim> claims, Request request) {
    auto game = Game::Token();
    // Those that an earlier try has left open. They must be picked out before SetNoted, after
    // which all of them are noted.
    auto openBefore = claims;
    std::erase_if(openBefore, [noted = NotedClaims()](auto& claim) { return !IsAmong(claim, noted); });
    // Noted before the request goes out, so that the claims are still known if the game ends
    // before the answer.
    SetNoted(claims, true);
    // A request that took too long ends as cancelled, and is unanswered too.
    auto result = (co_await Quiet(request())).Value;
    // If the game has ended meanwhile, nothing is credited and the note stays.
    game.ThrowIfCancelled();
    if (result.IsSuccess()) {
        Credit(claims);
        co_return true;
    }
    if (result.IsUnanswered()) co_return co_await Inquire(claims);
    SetNoted(claims, false);
    // A refusal answers this request alone. Of A and B, with A open from before, both are dropped,
    // then A is noted again and asked about.
    SetNoted(openBefore, true);
    co_return !openBefore.empty() && co_await Inquire(openBefore);
}

Task<bool> Claims::Inquire(std::vector<Claim> claims) {
    auto game = Game::Token();
    bool areAllGranted = true;
    for (auto& claim : claims) {
        // The fate is empty when the server could not be asked. Such a claim stays open however
        // old it is, and never comes to GiveUp.
        auto fate = (co_await Attempt(FateOf(claim))).Value;
        game.ThrowIfCancelled();
        areAllGranted &= fate == ClaimFate::Granted;
        if (!fate)
            Log::Warning(this, "A claim stays open: ", EnumName(claim.kind), " ", claim.id);
        else if (fate == ClaimFate::Granted)
            Credit({claim});
        else if (fate == ClaimFate::Overtaken)
            SetNoted({claim}, false);
        else if (!MayStillBeGranted(claim))
            co_await GiveUp(claim);
    }
    co_return areAllGranted;
}

Task<> Claims::GiveUp(Claim claim) {
    auto game = Game::Token();
    if (claim.kind == ClaimKind::Purchase) {
        // Another device may have gone on meanwhile, below the purchase.
        if (!co_await Game::Command<RenewKeyItemsCommand>()->Execute()) co_return;
        auto data = GameDataHander::Ins();
        // After the renewal, which may change the record. A record at 12 is lifted to the
        // purchase's 1010 before AddVersion, so that what is sent lies above the purchase.
        GoOnAbove(claim);
        data->AddVersion(false);
        auto items = data->UserData()->KeyItems();
        PlayerInfoPrefs::Write(items);
        auto saved = co_await Quiet(Game::Command<SendKeyItemsCommand>()->Execute(items));
        game.ThrowIfCancelled();
        // Until the server has these, it would still take the coins.
        if (!saved.Value.IsSuccess()) co_return;
    }
    // The early returns above skip this, so the purchase stays noted and the next Settle tries
    // again.
    SetNoted({claim}, false);
}

void Claims::Credit(const std::vector<Claim>& claims) {
    SetNoted(claims, false);
    ItemCounts earned;
    for (auto& claim : claims) {
        GoOnAbove(claim);
        // Counts of one type are summed over the claims: 50 and 30 make one grant of 80.
        for (auto& reward : claim.rewards) earned[reward.itemType] += reward.count;
    }
    std::ranges::copy(claims, std::back_inserter(_credited));
    GameDataEx::Grant(earned);
    // Stores the rewards together with the version that GoOnAbove may have raised.
    PlayerInfoPrefs::Write(*GameDataHander::Ins()->UserData());
}

} // namespace Quillmarsh
