#pragma once
#include "GameLauncher/Command/RequestCommand.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Commands of the fight's context. The two pop-ups open under the mediator that they are given.

// Tells the server that the player leaves. It neither closes the fight nor shows a refusal.
class QuitGameCommand : public RequestCommand<void, EDeletePlayReason> {
public:
    QuitGameCommand() : RequestCommand({.kind = RequestKind::Changes, .overlay = true}) {}

private:
    Task<CommonResult<>> Request(EDeletePlayReason reason) override;
    // The server agrees also to who has left already.
    Task<CommonResult<>> LookUp(EDeletePlayReason reason) override { return Request(reason); }
};

// Asks whether to leave the fight, which Left means.
class OpenForceGameExitPanelCommand : public BaseCommandResultAsync<EnumPopupOptionType, Held<BaseMediator>> {
    Task<EnumPopupOptionType> ExecuteCore(Held<BaseMediator> parent) override;
};

// Says that the partner has left, until that is confirmed or its key has counted down; both give Center.
class OpenTeammateLeftCommand : public BaseCommandResultAsync<EnumPopupOptionType, Held<BaseMediator>> {
    static constexpr auto _LOG_TAG = "OpenTeammateLeftCommand", _TEAMMATE_RUNAWAY_LEFT_TIME_KEY = "G_038";

    Task<EnumPopupOptionType> ExecuteCore(Held<BaseMediator> parent) override;
    static int CountdownSeconds();
};

} // namespace Zorvik
