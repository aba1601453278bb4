#pragma once
#include "Quillmarsh/Scripts/Config/VolatileConfig.h"
#include "Quillmarsh/Scripts/Data/LocalDataModel/PlayerInfoPrefs.h"
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// Holds the player's record while the game runs: GameDataHander::Ins()->BaseData().AcornN. The record is there before
// the first screen, and its parts stay where they are from then on.
class GameDataHander : public GameService<GameDataHander> {
public:
    // The configuration's version, as the server has named it.
    std::string GameConfigVersion;
    // While the level that is played is over.
    bool IsGameOver = false;
    // From a level's start until the home shows again.
    bool isGameScence = false;

    const Held<Quillmarsh::UserData>& UserData() const { return _userData; }
    Quillmarsh::BaseData& BaseData() const { return _userData->BaseData; }
    Quillmarsh::GameData& GameData() const { return _userData->GameData; }
    Quillmarsh::SettingData& SettingData() const { return _userData->SettingData; }
    Quillmarsh::LevelData& LevelData() const { return _userData->LevelData; }
    Quillmarsh::WeekRecordData& WeekRecordData() const { return _userData->WeekRecordData; }
    // Of the selected style.
    LevelInfos& CurEnterLevel() const;

    // What only this device knows.
    Quillmarsh::TobeUploadLevelData& TobeUploadLevelData() const { return PlayerInfoPrefs::TobeUploadLevelData(); }
    Quillmarsh::MapFilterData& MapFilterData() const { return PlayerInfoPrefs::MapFilterData(); }
    Quillmarsh::OptionTipsData& OptionTipsData() const { return PlayerInfoPrefs::OptionTipsData(); }
    Quillmarsh::PostcardData& PostcardData() const { return PlayerInfoPrefs::PostcardData(); }

    // Writes the whole record to the device inside the call, and sends it to the server without waiting, until that has
    // it or a newer one.
    void Save(std::optional<LevelInfos> passedLevel = {});
    // Marks the currencies and items as changed. With `isPostKeyItems` they are written to the device inside the call
    // and sent, until the server has them or newer ones; the callback hears whether it took these, unless the game has
    // closed.
    void AddVersion(bool isPostKeyItems, std::function<void(bool)> finishEvent = {});
    void SubVersion();
    // Counts a pass of the style's current level, and saves. The level's number stays until EnterNextLevel.
    void LevelSuccess(StyleType style);

    // Held while a payment is on its way to the server, with the version that it gives the key items.
    [[nodiscard]] Subscription HoldPayment(int64_t version);
    bool IsPaying() const { return _pendingVersion != 0; }
    // Writes to the device what the server has taken. While the answer to BeginCatchUp is out, it is sent again, for
    // the server may have passed it over.
    void KeepPayment();

    // For a player who comes back, perhaps from another device; call it when no payment is on its way. Nobody waits for
    // the server's answer, so what is won and spent before it counts from here on. It may begin anew before there is
    // one: what the server has taken by then, the other device has had, too.
    void BeginCatchUp();
    // The server's currencies and items; harmless when they are old. Newer ones are taken over, with what was won and
    // spent here since the return on top.
    void RenewKeyItems(KeyItemsData server);
    // The answer: RenewKeyItems at once, while a newer record waits for TakeOverRecord. False, and nothing is taken
    // over, beside an open purchase: what counts then is for Claims to settle.
    bool CatchUp(const std::string& userDataStr, const std::string& keyItemsStr);
    // For the home, since a level must not become another one while it is played. Says whether there was a newer one.
    bool TakeOverRecord();

    // For the start-up.
    // Takes the newer of the server's text and the device's copy, else a new record. When the device's is the newer
    // one, the server gets it. A broken text raises an Error.
    void InitUserData(const std::string& userDataStr, bool canBuyToken);
    // Takes the key items of the server or the device if they are newer than the record's, and sends the record's if
    // the server's are out of date. False for a broken text.
    bool InitKeyItemsData(const std::string& keyItemsStr);
    void InitLocalFilter(const std::vector<StyleConfig>& styles);

private:
    void SendKeyItems(std::function<void(bool)> finishEvent = {});
    // False while the server may lack them.
    Task<bool> PostKeyItems(std::function<void(bool)> finishEvent);
    bool IsRecordOutOfDate() const;
    // Tells the screens, too.
    void Adopt(const KeyItemsData& newer);

    Held<Quillmarsh::UserData> _userData;
    // Of the payment that is on its way to the server; 0 for none.
    int64_t _pendingVersion = 0;
    // With which the player has come back, until the server has said what it has.
    std::optional<KeyItemsData> _itemsAtReturn;
    // The newest that the server has told of since.
    std::optional<Quillmarsh::UserData> _serverRecord;
    CancellationSource _saving, _savingKeyItems;
    // Of the newest key items.
    Task<bool> _keyItemsSave;
};

} // namespace Quillmarsh
