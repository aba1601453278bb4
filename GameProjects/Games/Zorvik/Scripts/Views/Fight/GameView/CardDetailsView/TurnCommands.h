#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"

// What the player asks of the server in a turn, as commands of the fight's context.
namespace Zorvik {

class ConfirmSelectCardCommand : public RequestCommand<void, int> {
public:
    ConfirmSelectCardCommand() : RequestCommand(Manners::Shown) {}

private:
    Task<CommonResult<>> Request(int cardId) override;
};

// Plays the hand card onto one of the table.
class ConfirmReplaceCardCommand : public RequestCommand<void, int, int> {
public:
    ConfirmReplaceCardCommand() : RequestCommand(Manners::Shown) {}

private:
    Task<CommonResult<>> Request(int cardId, int targetCardId) override;
};

// Uses a hammer or an eraser on a card, or a swap on the card 0; true when the server has accepted it. The use is
// counted, and the table is masked until its message has been shown.
class UseTurnPropCommand : public BaseCommandResultAsync<bool, ZorvikPropType, int> {
    Task<bool> ExecuteCore(ZorvikPropType propType, int cardId) override;
};

} // namespace Zorvik
