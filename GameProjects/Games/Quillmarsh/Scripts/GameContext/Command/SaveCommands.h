#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/GameContext/Command/LoggedRequest.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {

// What the server has.
class GetUserDataCommand : public ServerCall<&UserDataService::GetUserData, Manners::Asks.Logged()> {};
class GetKeyItemsDataCommand : public ServerCall<&UserDataService::GetKeyItemsData, Manners::Asks.Logged()> {};

// GameDataHander::RenewKeyItems with what the server has. False when it does not say that.
class RenewKeyItemsCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

// For a player who comes back: takes over what another device has saved meanwhile, as GameDataHander::CatchUp says,
// once an open purchase is settled. The network may wake later than the screen, so it asks until there is an answer,
// and nobody hears of it.
class CatchUpCommand : public RequestCommand<void> {
public:
    CatchUpCommand() : RequestCommand(Manners::Reports) {}

private:
    Task<CommonResult<>> Request() override;
};

// Each of these succeeds when the server has taken it. Whatever it sends, a repetition neither raises a version nor
// writes to the device.

// What posts the player's record writes it to the device inside the call, then sends it. GameDataHander's Save and
// AddVersion are the short ways to that.

// The whole record, as it is when it is sent; with a passed level, by way of ReportPassesCommand.
class PostSaveUserDataCommand
    : public LoggedRequest<RequestKind::Reports, void, Held<UserData>, std::optional<LevelInfos>> {
    Task<CommonResult<>> Request(Held<UserData> record, std::optional<LevelInfos> passedLevel) override;

    bool _isWritten = false;
};

// The record as it stands in the text, for a server that is behind. The other text is a report, or empty.
class SendUserDataCommand : public ServerCall<&UserDataService::PostSaveUserData, Manners::Reports.Logged()> {};

// All passes that the server has not confirmed, with the record and the ranks. Does nothing when there are none.
class ReportPassesCommand : public LoggedRequest<RequestKind::Reports, void, Held<UserData>> {
    Task<CommonResult<>> Request(Held<UserData> record) override;
};

// The currencies and items, under the version that they have. Like every post of them, it also asks about a purchase of
// acorns that is open.
class PostKeyItemsDataCommand : public LoggedRequest<RequestKind::Reports, void, Held<UserData>> {
    Task<CommonResult<>> Request(Held<UserData> record) override;

    // By the time that they are sent again, the device may have something else to go by.
    bool _isWritten = false;
};

// The given key items. When the answer is lost, the server is asked whether it has them.
class SendKeyItemsCommand : public LoggedRequest<RequestKind::Changes, void, KeyItemsData> {
    Task<CommonResult<>> Request(KeyItemsData items) override;
    Task<CommonResult<>> LookUp(KeyItemsData items) override;
};

// What a purchase or a use adds; what it costs is negative.
struct KeyItemsChange {
    int64_t power = 0, acorns = 0;
    ItemCounts items;
    // For a payment whose worth is yet to begin: if the game ends before the next save, it is undone.
    bool isProvisional = false;

    static KeyItemsChange Between(const KeyItemsData& before, const KeyItemsData& after);
    // The record's key items as they would be after it, under the next version.
    KeyItemsData AppliedToCopyOf(const UserData& record) const;
};

// The one way to buy or spend what the server must confirm:
//     co_await Game::Command<ChangeKeyItemsCommand>(Token())->Execute({.acorns = -60, .items = {{MarkPen, 1}}})
// Behind the loading overlay it sends a changed copy. Only when that is taken does it change the record, tell the
// screens and write to the device, and it does so even if the caller's token was cancelled meanwhile. A failure is
// toasted, and changes nothing, here or on the server. It gives false without a word when the player cannot afford the
// change, and while a payment is on its way. Without a network it fails at once.
class ChangeKeyItemsCommand : public BaseCommandResultAsync<bool, KeyItemsChange> {
    Task<bool> ExecuteCore(KeyItemsChange change) override;
};

// Changes energy and acorns: what is spent and how much, what is gained and how much. Either may be None.
class AlterCurrencyCommand : public BaseCommandResultAsync<bool, EconomyType, int, EconomyType, int> {
    Task<bool> ExecuteCore(EconomyType consumeType, int consumeValue, EconomyType addType, int addValue) override;
};

// Raises both of the record's versions. With the flag it sends the given key items, and writes them to the device
// once they are taken; a failure is logged and toasted. It does not put them into the record.
class AddUserDataVersionCommand : public BaseCommandResultAsync<bool, bool, KeyItemsData> {
    Task<bool> ExecuteCore(bool isPostKeyItems, KeyItemsData keyItemsData) override;
};

} // namespace Quillmarsh
