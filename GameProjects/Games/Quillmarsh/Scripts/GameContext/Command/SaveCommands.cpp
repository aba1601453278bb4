/*
 * Carries the player's record to the device and the server along two paths: the whole record, with
 * any passed levels, and the key items under a version of their own. A Request may run again after
 * a lost answer, so what must happen once is guarded by a flag. Payments go through
 * ChangeKeyItemsCommand, which sends a changed copy and touches the record after the outcome is
 * known. Versions decide which copy counts, so each path must raise or restore them in step with
 * what it writes.
 */
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/Utils/DateTimeUtils.h"
#include "engine/io/Device.h"
#include "foundation/Log.h"

namespace Quillmarsh {
namespace {

void NotePass(const LevelInfos& level) {
    PlayerInfoPrefs::TobeUploadLevelData().AddClearStageData(int64_t(level.styleType), level.LevelId,
                                                             DateTimeUtils::GetUtcTimestampInMilliseconds());
}

HttpSaveRankData RankOf(const UserData& record) {
    // Read once, so that the report's week and the count for it belong together even if the week
    // turns meanwhile.
    int week = DateTimeUtils::GetWeekStart_yyyyMMdd();
    return {week, "complete", record.LevelData.GetTotalClearLevelNum(),
            record.WeekRecordData.GetWeekLevelClearNum(week)};
}

// Sends the passes and the record in one post. If that throws, the removal below is not reached,
// and the passes stay listed for a later report.
Task<> SendPasses(Held<UserData> record, std::vector<HttpStageData> passes) {
    HttpCompleteData report{{RankOf(*record)}, passes};
    co_await UserDataService::Ins()->PostSaveUserData(WriteJson(*record), WriteJson(report));
    // Only those that were sent: another level may have been passed meanwhile.
    for (auto& pass : passes) PlayerInfoPrefs::TobeUploadLevelData().RemoveClearStageData(pass.styleId, pass.id);
}

// One pass that the server does not take holds up neither the others nor the record.
Task<> SendPassesApart(Held<UserData> record, std::vector<HttpStageData> passes) {
    auto game = Game::Token();
    // A single pass would only repeat the post that has just been refused, so then the record goes
    // alone.
    if (passes.size() > 1) {
        for (auto& pass : passes) {
            auto sending = SendPasses(record, {pass});
            bool isLost = IsUnanswered(co_await Attempt(sending));
            game.ThrowIfCancelled();
            // Awaiting the finished task again throws its failure. With the answer lost, the rest
            // would likely fare no better, so the whole request ends as unanswered; a mere refusal
            // goes on to the next pass.
            if (isLost) co_await sending;
        }
    }
    co_await UserDataService::Ins()->PostSaveUserData(WriteJson(*record), "");
}

Task<> PostKeyItems(KeyItemsData items) {
    // A purchase that was left open may have been made by now. The save need not wait for the answer: it is older than
    // the purchase, so the server keeps that.
    Forget(Claims::Ins()->Settle(ClaimKind::Purchase));
    co_await UserDataService::Ins()->PostKeyItemsData(WriteJson(items));
}

// Tells the player of a failure. Whoever waits is cancelled when the game closes.
Task<CommonResult<>> Send(KeyItemsData items) {
    auto game = Game::Token();
    auto sent = (co_await Quiet(Game::Command<SendKeyItemsCommand>()->Execute(items))).Value;
    game.ThrowIfCancelled();
    if (!sent.IsSuccess()) Game::ToastLoadFailed();
    co_return sent;
}

// The whole change must fit. With 30 acorns, -30 leaves 0 and is allowed, while -31 is not,
// whatever else the change would add.
bool CanAfford(const UserData& record, const KeyItemsChange& change) {
    for (auto& [type, count] : change.items)
        if (GameDataEx::GetItemsCountByType(record.GameData, type) + count < 0) return false;
    return record.BaseData.PowerN + change.power >= 0 && record.BaseData.AcornN + change.acorns >= 0;
}

// Does not touch the key items' own version, which the caller has to set. The refresh flag is set
// for what is spent, not for what is gained.
void Apply(UserData& record, const KeyItemsChange& change) {
    if (change.acorns)
        GameDataEx::AlterCurrency(record.BaseData, EconomyType::Acorn, change.acorns,
                                  {.needRefresh = change.acorns < 0});
    if (change.power)
        GameDataEx::AlterCurrency(record.BaseData, EconomyType::Power, change.power, {.needRefresh = change.power < 0});
    for (auto& [type, count] : change.items) GameDataEx::AddItem(record.GameData, type, count);
    record.TotalDataVersion++;
}

} // namespace

// After minus before, so 3 brooms that become 1 give -2, and a type missing from the later items
// comes out negative. Types that did not change stay in with 0. Both sides must have their
// BaseData.
KeyItemsChange KeyItemsChange::Between(const KeyItemsData& before, const KeyItemsData& after) {
    auto &had = before.BaseData.value(), &has = after.BaseData.value();
    KeyItemsChange change{.power = has.PowerN - had.PowerN, .acorns = has.AcornN - had.AcornN};
    for (auto& [type, count] : after.Items) change.items[type] += count;
    for (auto& [type, count] : before.Items) change.items[type] -= count;
    return change;
}

KeyItemsData KeyItemsChange::AppliedToCopyOf(const UserData& record) const {
    auto copy = record.KeyItems();
    copy.BaseData->Alter(EconomyType::Acorn, acorns);
    copy.BaseData->Alter(EconomyType::Power, power);
    for (auto& [type, count] : items) GameDataEx::AlterCount(copy.Items, type, count);
    copy.Version++;
    return copy;
}

Task<bool> RenewKeyItemsCommand::ExecuteCore() {
    auto game = Game::Token();
    auto stored = (co_await Quiet(Context()->GetCommand<GetKeyItemsDataCommand>()->Execute())).Value;
    game.ThrowIfCancelled();
    // An empty text is an answer too: it gives true and renews nothing. A text that cannot be read
    // gives false.
    co_return stored.IsSuccess() && OrDefault(false, [&] {
        auto& text = stored.Value().userData;
        if (!text.empty()) GameDataHander::Ins()->RenewKeyItems(ReadJson<KeyItemsData>(text));
        return true;
    });
}

Task<CommonResult<>> CatchUpCommand::Request() {
    auto isWanted = Token();
    if (!co_await Claims::Ins()->Settle(ClaimKind::Purchase)) co_return CommonResult<>();
    isWanted.ThrowIfCancelled();
    // Both questions are under way before the first is awaited, so they do not wait for each
    // other.
    auto record = UserDataService::Ins()->GetUserData();
    auto keyItems = UserDataService::Ins()->GetKeyItemsData();
    auto userDataStr = (co_await record).userData, keyItemsStr = (co_await keyItems).userData;
    // Checked once more, so that a catch-up nobody wants any longer does not change the record.
    isWanted.ThrowIfCancelled();
    co_return GameDataHander::Ins()->CatchUp(userDataStr, keyItemsStr) ? Success() : CommonResult<>();
}

Task<CommonResult<>> PostSaveUserDataCommand::Request(Held<UserData> record, std::optional<LevelInfos> passedLevel) {
    // True on the first run alone. All this happens before anything is awaited, with the version
    // raised ahead of the write, so the device already has the new record and the pass if the game
    // ends during the post.
    if (!std::exchange(_isWritten, true)) {
        record->TotalDataVersion++;
        PlayerInfoPrefs::Write(*record);
        if (passedLevel) NotePass(*passedLevel);
    }
    if (passedLevel) co_return co_await Context()->GetCommand<ReportPassesCommand>()->Execute(record);
    co_await UserDataService::Ins()->PostSaveUserData(WriteJson(*record), "");
    co_return Success();
}

Task<CommonResult<>> ReportPassesCommand::Request(Held<UserData> record) {
    auto passes = PlayerInfoPrefs::TobeUploadLevelData().GetDataList();
    if (passes.empty()) co_return Success();
    auto sending = SendPasses(record, passes);
    auto sent = co_await Attempt(sending);
    // Only a refusal is worth splitting up; a lost answer is left to the repetition of the
    // request.
    if (sent.Status == TaskStatus::Faulted && !IsUnanswered(sent)) co_await SendPassesApart(record, passes);
    // Throws the first failure again, so the command still fails after the passes went apart.
    // Those that were refused remain listed.
    co_await sending;
    co_return Success();
}

Task<CommonResult<>> PostKeyItemsDataCommand::Request(Held<UserData> record) {
    if (!std::exchange(_isWritten, true)) PlayerInfoPrefs::Write(record->KeyItems());
    co_await PostKeyItems(record->KeyItems());
    co_return Success();
}

Task<CommonResult<>> SendKeyItemsCommand::Request(KeyItemsData items) {
    co_await PostKeyItems(items);
    co_return Success();
}

// Compares the whole text, version included, so other key items under the same number do not pass
// for these.
Task<CommonResult<>> SendKeyItemsCommand::LookUp(KeyItemsData items) {
    auto stored = co_await UserDataService::Ins()->GetKeyItemsData();
    co_return stored.userData == WriteJson(items) ? Success() : CommonResult<>();
}

// Until the change is known to be made, the device's key items say that it is not, and are as new as those that are
// sent. So the next start goes by them if the game ends before the answer, and nothing is paid for what was never had.
Task<bool> ChangeKeyItemsCommand::ExecuteCore(KeyItemsChange change) {
    auto data = GameDataHander::Ins();
    auto record = data->UserData();
    if (!CanAfford(*record, change) || data->IsPaying()) co_return false;
    if (Device::Network() == Reachability::NotReachable) {
        Game::ToastLoadFailed();
        co_return false;
    }
    LoadingHold loading(this, 0.4);

    auto changed = change.AppliedToCopyOf(*record), unchanged = record->KeyItems();
    auto payment = data->HoldPayment(changed.Version);
    // If the record is at version 7, the changed copy and the device's unchanged one both carry 8,
    // and 7 is kept here to tell later whether the record has moved.
    int64_t versionBefore = std::exchange(unchanged.Version, changed.Version);
    PlayerInfoPrefs::Write(unchanged);
    // Bound to the game and not to the caller's token, so a screen that closes does not cut the
    // payment short.
    auto sent = co_await Send(changed);
    // Three outcomes: taken, refused, and not known. The last is treated as not made here, but the
    // server may have it.
    bool isTaken = sent.IsSuccess(), isRefused = !isTaken && !sent.IsUnanswered();
    if (isRefused) {
        PlayerInfoPrefs::Write(record->KeyItems());
        co_return false;
    }
    // Something else may have been saved meanwhile.
    bool isServerUpToDate = isTaken && record->Version == versionBefore;
    // From 7, a lost answer leaves the record at 8, level with what the server may hold, so that
    // AddVersion goes beyond it. If a save has already brought it to 9, it stays at 9.
    record->Version = std::max(record->Version, changed.Version);
    if (isTaken) Apply(*record, change);
    // What the server has, or may still get, gives way to this. To undo a change is one, too.
    if (!isServerUpToDate) data->AddVersion(true);
    // A provisional payment is not kept yet, so until a later save the device still has the
    // amounts from before it.
    if (isServerUpToDate && !change.isProvisional) data->KeepPayment();
    co_return isTaken;
}

Task<bool> AlterCurrencyCommand::ExecuteCore(EconomyType consumeType, int consumeValue, EconomyType addType,
                                             int addValue) {
    auto net = [&](EconomyType type) {
        // Spending 40 acorns for 5 energy gives -40 and 5. When both sides name one type, the two
        // amounts are set off against each other.
        return (addType == type ? addValue : 0) - (consumeType == type ? consumeValue : 0);
    };
    if (net(EconomyType::Gold)) throw Error("The host's coins are spent by the server alone");
    return Context()->GetCommand<ChangeKeyItemsCommand>()->Execute({net(EconomyType::Power), net(EconomyType::Acorn)});
}

// The versions stay raised even when the key items are refused. Without a record that part is
// skipped, and the given items are sent all the same.
Task<bool> AddUserDataVersionCommand::ExecuteCore(bool isPostKeyItems, KeyItemsData keyItemsData) {
    if (auto record = GameDataHander::Ins()->UserData()) {
        record->Version++;
        record->TotalDataVersion++;
    }
    if (!isPostKeyItems) co_return true;
    if (!(co_await Send(keyItemsData)).IsSuccess()) co_return false;
    PlayerInfoPrefs::Write(keyItemsData);
    co_return true;
}

} // namespace Quillmarsh
