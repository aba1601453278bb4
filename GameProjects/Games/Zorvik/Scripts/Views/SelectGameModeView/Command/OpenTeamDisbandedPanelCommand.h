#pragma once
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Tells the player that the team has broken up, and ends when that has been read. It gives ExceptionCancellation
// without the select screen, and when the pop-up is taken away.
class OpenTeamDisbandedPanelCommand : public BaseCommandResultAsync<EnumPopupOptionType> {
    Task<EnumPopupOptionType> ExecuteCore() override;
};

} // namespace Zorvik
