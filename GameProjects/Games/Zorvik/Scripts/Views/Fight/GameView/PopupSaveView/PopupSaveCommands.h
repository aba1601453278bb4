#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveMediator.h"
#include "framework/mvs/BaseCommand.h"

namespace Zorvik {

// A pop-up that is open, under whichever parent, comes to the front and changes its type. Errors are logged.
class OpenPopupSaveViewCommand
    : public BaseCommand<PopupSaveMediator::EType, Held<BaseMediator>, EPauseReason, int64_t> {
    void ExecuteCore(PopupSaveMediator::EType type, Held<BaseMediator> parent, EPauseReason reason,
                     int64_t endTime) override;
};

// Shows the save's news over the lobby, when a fight has ended without its player. Nothing while the game is closing.
void TellInLobby(PopupSaveMediator::EType news);

class ClosePopupSaveViewCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

} // namespace Zorvik
