/*
 * Keeps the one record of the player in memory and settles which copy counts: this one, the
 * device's or the server's. The whole record and the key items travel separately, each with its
 * own version, TotalDataVersion and Version, and its own source of tokens. At the start
 * InitUserData must come before InitKeyItemsData, which does nothing without a record. For a
 * returning player BeginCatchUp notes the key items, CatchUp merges the server's, and
 * TakeOverRecord later swaps the rest.
 */
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Utils/DateTimeUtils.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"

namespace Quillmarsh {

LevelInfos& GameDataHander::CurEnterLevel() const {
    auto style = LevelData().LevelStyle.Value();
    if (auto* level = LevelData().GetLevelState(style)) return *level;
    throw Error(Format("The record has no level for the style {}", style));
}

void GameDataHander::Save(std::optional<LevelInfos> passedLevel) {
    // One whose answer is lost is not sent again once there is a newer one.
    auto isNewest = _saving.Renew({Token()});
    Forget(Context()->GetCommand<PostSaveUserDataCommand>(isNewest)->Execute(_userData, passedLevel));
}

void GameDataHander::AddVersion(bool isPostKeyItems, std::function<void(bool)> finishEvent) {
    if (!_userData) return;
    _userData->Version++;
    // Without the flag the callback is dropped, not called.
    if (isPostKeyItems) SendKeyItems(std::move(finishEvent));
}

void GameDataHander::SubVersion() {
    if (_userData) _userData->Version--;
}

void GameDataHander::SendKeyItems(std::function<void(bool)> finishEvent) {
    // Kept because BeginCatchUp asks how the last sending went.
    _keyItemsSave = PostKeyItems(std::move(finishEvent));
}

Task<bool> GameDataHander::PostKeyItems(std::function<void(bool)> finishEvent) {
    auto game = Token(), isNewest = _savingKeyItems.Renew({game});
    auto saved = (co_await Quiet(Context()->GetCommand<PostKeyItemsDataCommand>(isNewest)->Execute(_userData))).Value;
    // Only the game's token is checked, so a sending that a newer one has overtaken still reaches
    // its callback.
    game.ThrowIfCancelled();
    if (finishEvent) finishEvent(saved.IsSuccess());
    // Read after the wait, since the player may have come back in the meantime.
    if (!saved.IsSuccess() || !_itemsAtReturn) co_return saved.IsSuccess();
    // The server does not say whether it has passed them over for another device's.
    co_return (co_await Quiet(Context()->GetCommand<CatchUpCommand>(isNewest)->Execute())).Value.IsSuccess();
}

void GameDataHander::LevelSuccess(StyleType style) {
    auto* level = LevelData().GetLevelState(style);
    if (!level) return;
    level->MapId = 0;
    GameMapDownloader::Ins()->PassCurrentLevel(style);
    GameData().AddItemUnlockSuccess();
    WeekRecordData().AddWeekLevelClearNum(DateTimeUtils::GetWeekStart_yyyyMMdd());
    // The record brings the server the currencies and items, too, unless it is passed over there.
    AddVersion(_itemsAtReturn || IsRecordOutOfDate());
    // Comes last, so that the record goes out with the counts and the version changed above.
    Save(*level);
}

void GameDataHander::InitUserData(const std::string& userDataStr, bool canBuyToken) {
    auto record = PlayerInfoPrefs::Read<Quillmarsh::UserData>();
    // Stays false when the server gave no text: the device's copy is then used, but not sent from
    // here.
    bool isServerBehind = false;
    if (!userDataStr.empty()) {
        auto remote = ReadJson<std::optional<Quillmarsh::UserData>>(userDataStr);
        if (!remote) throw Error("The server's text holds no record of the player");
        // Must be settled before the next line moves `remote` away. Device 12 against server 10
        // keeps the device's and sends it; with equal versions the device's stays and nothing is
        // sent.
        isServerBehind = record && record->TotalDataVersion > remote->TotalDataVersion;
        if (!record || record->TotalDataVersion < remote->TotalDataVersion) record = std::move(remote);
    }
    if (!_userData) _userData = std::make_shared<Quillmarsh::UserData>();
    *_userData = record ? std::move(*record) : Quillmarsh::UserData();
    UserGameModel::Ins()->SetUserData(BaseData(), canBuyToken);
    SettingModel::Ins()->InitData(SettingData());
    if (isServerBehind) Forget(Context()->GetCommand<SendUserDataCommand>()->Execute(WriteJson(*_userData), ""));
}

Subscription GameDataHander::HoldPayment(int64_t version) {
    // There is room for one payment: a second hold replaces the version, and the end of either
    // clears it.
    _pendingVersion = version;
    return Subscription([self = Self()] { self->_pendingVersion = 0; });
}

void GameDataHander::KeepPayment() {
    PlayerInfoPrefs::Write(_userData->KeyItems());
    if (_itemsAtReturn) SendKeyItems();
}

void GameDataHander::BeginCatchUp() {
    // The energy that has come back meanwhile was not won here.
    GameDataEx::GetPowerRecoverRemaining(BaseData());
    bool areSaved = !_keyItemsSave || (_keyItemsSave.Succeeded() && _keyItemsSave.Result());
    // While the last sending is out or has failed, the older note stays. Taking a new one would
    // lose what was won between the two returns, as the server may not have it.
    if (!_itemsAtReturn || areSaved) _itemsAtReturn = _userData->KeyItems();
}

void GameDataHander::RenewKeyItems(KeyItemsData server) {
    // The note is used up even if the server's items turn out to be old.
    auto before = std::exchange(_itemsAtReturn, {});
    auto now = _userData->KeyItems();
    // A pending payment counts as already here: with 7 in the record and 9 pending, the server's 9
    // is passed over and 10 is not.
    if (server.Version <= std::max(now.Version, _pendingVersion)) return;
    if (before && now.Version > before->Version) {
        // The server's items go into the record first, as the base on which the changes since the
        // return are laid.
        _userData->SetKeyItems(server);
        server = KeyItemsChange::Between(*before, now).AppliedToCopyOf(*_userData);
        auto& unlimitedUntil = server.BaseData->powerInfinite.Value;
        // This is a point in time, not an amount, so the later one wins and nothing is added up.
        unlimitedUntil = std::max(unlimitedUntil, now.BaseData->PowerInfinite());
    }
    Adopt(server);
}

bool GameDataHander::CatchUp(const std::string& userDataStr, const std::string& keyItemsStr) {
    if (!Claims::Open(ClaimKind::Purchase).empty()) return false;
    auto server = userDataStr.empty() ? Quillmarsh::UserData() : ReadJson<Quillmarsh::UserData>(userDataStr);
    auto items = keyItemsStr.empty() ? KeyItemsData() : ReadJson<KeyItemsData>(keyItemsStr);
    // The key items may have been sent after the server's last whole record, so the newer of the
    // two stand for the server.
    if (items.Version > server.Version) server.SetKeyItems(items);
    RenewKeyItems(server.KeyItems());
    // Compared only now, as RenewKeyItems may have changed the record's version. It has also
    // cleared the note, so this sending does not ask for another catch-up.
    if (_userData->Version > server.Version) SendKeyItems();
    if (!_serverRecord || server.TotalDataVersion > _serverRecord->TotalDataVersion) _serverRecord = std::move(server);
    return true;
}

bool GameDataHander::IsRecordOutOfDate() const {
    return _serverRecord && _serverRecord->TotalDataVersion > _userData->TotalDataVersion;
}

bool GameDataHander::TakeOverRecord() {
    if (!IsRecordOutOfDate() || !Claims::Open(ClaimKind::Purchase).empty()) return false;
    // Both are copied before the record is overwritten. A newer record can carry older key items:
    // with 9 here and 7 there, the player keeps the 9.
    auto own = _userData->KeyItems(), server = _serverRecord->KeyItems();
    *_userData = std::move(*std::exchange(_serverRecord, {}));
    Adopt(own.Version < server.Version ? server : own);
    SettingModel::Ins()->InitData(SettingData());
    LevelData().UpdateLevelConfig();
    return true;
}

bool GameDataHander::InitKeyItemsData(const std::string& keyItemsStr) {
    std::optional<KeyItemsData> remote;
    try {
        if (!keyItemsStr.empty()) remote = ReadJson<std::optional<KeyItemsData>>(keyItemsStr);
    } catch (const JsonError& error) {
        Log::Error(Format("InitKeyItemsData() {} error:{}\n{}", keyItemsStr, error.what(), Origin(error)));
        return false;
    }
    auto local = PlayerInfoPrefs::Read<KeyItemsData>();
    // With equal versions the device's copy wins; if only one exists, it is taken.
    auto newest = local && (!remote || local->Version >= remote->Version) ? local : remote;
    if (!_userData || !newest) return true;

    // With 5 in the record, 8 on the device and 6 on the server, the 8 is adopted and sent. With 9
    // in the record, nothing is adopted, but the 9 is sent.
    bool isServerBehind = newest != remote || newest->Version < _userData->Version;
    if (newest->Version > _userData->Version) Adopt(*newest);
    if (isServerBehind) SendKeyItems();
    return true;
}

void GameDataHander::Adopt(const KeyItemsData& newer) {
    _userData->SetKeyItems(newer);
    UserGameModel::Ins()->SetUserData(BaseData());
    // Sent after the record and the model are up to date, and only for types that the newer items
    // list.
    for (auto& [type, count] : newer.Items)
        DataEventListener::Hander()->Sender(ItemOwnerCountData{.count = count, .itemType = type});
}

void GameDataHander::InitLocalFilter(const std::vector<StyleConfig>& styles) {
    for (auto& style : styles) MapFilterData().FilterOf(style.Id);
    // Written once, after all styles have been asked for.
    PlayerInfoPrefs::Write(MapFilterData());
}

} // namespace Quillmarsh
