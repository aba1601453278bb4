#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"
#include "Quillmarsh/Scripts/Utils/DateTimeUtils.h"
#include "foundation/Log.h"

namespace Quillmarsh {
namespace {

HttpCompleteData ReportPass(const UserData& record, const LevelInfos& level) {
    auto& waiting = PlayerInfoPrefs::TobeUploadLevelData();
    waiting.AddClearStageData(int64_t(level.styleType), level.LevelId, DateTimeUtils::GetUtcTimestampInMilliseconds());
    int week = DateTimeUtils::GetWeekStart_yyyyMMdd();
    HttpSaveRankData rank{week, "complete", record.LevelData.GetTotalClearLevelNum(),
                          record.WeekRecordData.GetWeekLevelClearNum(week)};
    return {{rank}, waiting.GetDataList()};
}

Task<> SendKeyItems(KeyItemsData items) {
    if (!co_await Claims::Ins()->Settle(ClaimKind::Purchase)) throw Error("A purchase of acorns is still open");
    co_await UserDataService::Ins()->PostKeyItemsData(WriteJson(items));
}

Task<bool> IsConfirmed(Task<> request) {
    try {
        co_await request;
        co_return true;
    } catch (const std::exception& error) {
        Game::ToastLoadFailed();
        Log::Exception(error);
        co_return false;
    }
}

bool CanAfford(const UserData& record, const KeyItemsChange& change) {
    for (auto& [type, count] : change.items)
        if (GameDataEx::GetItemsCountByType(record.GameData, type) + count < 0) return false;
    return record.BaseData.PowerN + change.power >= 0 && record.BaseData.AcornN + change.acorns >= 0;
}

void Apply(UserData& record, const KeyItemsChange& change) {
    if (change.acorns)
        GameDataEx::AlterCurrency(record.BaseData, EconomyType::Acorn, change.acorns,
                                  {.needRefresh = change.acorns < 0});
    if (change.power)
        GameDataEx::AlterCurrency(record.BaseData, EconomyType::Power, change.power, {.needRefresh = change.power < 0});
    for (auto& [type, count] : change.items) GameDataEx::AddItem(record.GameData, type, count);
    record.Version++;
    record.TotalDataVersion++;
    PlayerInfoPrefs::Write(record.KeyItems());
}

} // namespace

KeyItemsData KeyItemsChange::AppliedToCopyOf(const UserData& record) const {
    auto copy = record.KeyItems();
    copy.BaseData->Alter(EconomyType::Acorn, acorns);
    copy.BaseData->Alter(EconomyType::Power, power);
    for (auto& [type, count] : items) GameDataEx::AlterCount(copy.Items, type, count);
    copy.Version++;
    return copy;
}

Task<CommonResult<>> PostSaveUserDataCommand::Request(Held<UserData> record, std::optional<LevelInfos> passedLevel) {
    record->TotalDataVersion++;
    PlayerInfoPrefs::Write(*record);
    auto report = passedLevel ? ReportPass(*record, *passedLevel) : HttpCompleteData();
    co_await UserDataService::Ins()->PostSaveUserData(WriteJson(*record), passedLevel ? WriteJson(report) : "");
    // Only those that were sent: another level may have been passed meanwhile.
    for (auto& stage : report.stages)
        PlayerInfoPrefs::TobeUploadLevelData().RemoveClearStageData(stage.styleId, stage.id);
    co_return Success();
}

Task<CommonResult<>> PostKeyItemsDataCommand::Request(Held<UserData> record) {
    PlayerInfoPrefs::Write(record->KeyItems());
    if (!co_await Claims::Ins()->Settle(ClaimKind::Purchase)) co_return Failure(0, "A purchase of acorns is open");
    co_await UserDataService::Ins()->PostKeyItemsData(WriteJson(record->KeyItems()));
    co_return Success();
}

// The record's version rises only with the change itself. Were it saved higher without the change, the next start
// would not see that the server's key items are newer, and a purchase cut off by a close would be lost.
Task<bool> ChangeKeyItemsCommand::ExecuteCore(KeyItemsChange change) {
    auto data = GameDataHander::Ins();
    auto record = data->UserData();
    if (!CanAfford(*record, change) || std::exchange(data->_isChangePending, true)) co_return false;
    Subscription pending([data] { data->_isChangePending = false; });
    LoadingHold loading(this, 0.4);

    auto copy = change.AppliedToCopyOf(*record);
    if (!co_await IsConfirmed(SendKeyItems(copy))) co_return false;
    Apply(*record, change);
    // Something else was saved meanwhile, so the server's text lacks one of the two changes.
    if (record->Version != copy.Version) Forget(Context()->GetCommand<PostKeyItemsDataCommand>()->Execute(record));
    co_return true;
}

Task<bool> AlterCurrencyCommand::ExecuteCore(EconomyType consumeType, int consumeValue, EconomyType addType,
                                             int addValue) {
    auto net = [&](EconomyType type) {
        return (addType == type ? addValue : 0) - (consumeType == type ? consumeValue : 0);
    };
    if (net(EconomyType::Gold)) throw Error("The host's coins are spent by the server alone");
    return Context()->GetCommand<ChangeKeyItemsCommand>()->Execute({net(EconomyType::Power), net(EconomyType::Acorn)});
}

Task<bool> AddUserDataVersionCommand::ExecuteCore(bool isPostKeyItems, KeyItemsData keyItemsData) {
    if (auto record = GameDataHander::Ins()->UserData()) {
        record->Version++;
        record->TotalDataVersion++;
    }
    if (!isPostKeyItems) co_return true;
    if (!co_await IsConfirmed(SendKeyItems(keyItemsData))) co_return false;
    PlayerInfoPrefs::Write(keyItemsData);
    co_return true;
}

} // namespace Quillmarsh
