#pragma once
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "framework/mvs/CommonResult.h"
#include <map>

namespace Quillmarsh {

ENUM(ClaimKind, DailyTask, Series, SentCopy, Purchase)

// Something that the server grants once and only marks, and what the player gets for it.
struct Claim {
    ClaimKind kind = ClaimKind::DailyTask;
    // Of the task, the series, the copy or the product.
    int64_t id = 0;
    std::vector<ItemDataCount> rewards;
    // Of a copy: its card.
    int64_t postcardId = 0;
    // Of a purchase: the key items that go with it. That the server holds this text is its only receipt.
    std::string keyItems;
    // When it was requested last, in milliseconds by the server's clock.
    int64_t time = 0;
    FIELDS(kind, id, rewards, postcardId, keyItems, time)

    static std::vector<ItemDataCount> Rewards(const ItemCounts& counts);
    // Whether both are for the same reward. A task has a new one every day.
    bool IsSame(const Claim& other) const;
};

// Sees to it that what the server has granted is credited once. A claim outlives its screen, and is noted on the device
// until its outcome is known: if the answer is lost, or the game ends before it comes, the server is asked what became
// of it, and for a minute asked again, since it may still have the request before it. A refusal ends it, unless an
// earlier try may have been granted. Claims of one kind take turns.
//
// The server takes the coins for a purchase, and stores its key items, or does neither. Until the outcome is known this
// text must not be overwritten, for it is the receipt. So a purchase has a version far ahead of the record's, and what
// is saved meanwhile stays below, where the server passes it over. Once it is settled the record goes on above that
// version, and a purchase that comes later still is refused.
class Claims : public GameService<Claims> {
public:
    using Request = std::function<Task<CommonResult<>>()>;
    // The error code for a request that finds out by itself that nothing is due.
    static constexpr int NotDue = 400;
    // How far a purchase's version is ahead: more than is saved while it is open.
    static constexpr int64_t PurchaseLead = 1000;

    // Makes one request for these claims, which are of one kind, and credits them. False when the server has not
    // granted them, or cannot say yet.
    Task<bool> Make(std::vector<Claim> claims, Request request);
    // Waits for the claim of that kind that is on its way, and asks about those left open. False while one stays open.
    // With none, it ends inside the call.
    Task<bool> Settle(ClaimKind kind);
    void SettleAll();

    // In this run.
    bool IsCredited(const Claim& claim) const;
    // The claims whose outcome is unknown.
    static std::vector<Claim> Open(ClaimKind kind);
    // Whether these key items of the server hold a purchase that is yet to be credited here.
    static bool IsOpenPurchase(const std::string& keyItems);

private:
    Task<bool> Send(std::vector<Claim> claims, Request request);
    // True when the server has granted all.
    Task<bool> Inquire(std::vector<Claim> claims);
    void Credit(const std::vector<Claim>& claims);
    // A purchase stays open until the server would refuse it.
    Task<> GiveUp(Claim claim);

    std::map<ClaimKind, Task<bool>> _latest;
    // A screen that is out of date may still offer them.
    std::vector<Claim> _credited;
};

} // namespace Quillmarsh
