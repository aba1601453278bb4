#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace GameLauncher {

// Posts the user's chat text to a room's group, through the TIMService of its own context. Gives the host's code,
// which is 0 when it was sent.
class SendChatCommand : public BaseCommandResultAsync<int, int, std::string, std::string> {
public:
    // Of the room message, whose content is an IMSendContentChat.
    static constexpr auto Action = "OSTREL_MEMBER_CHAT";

private:
    Task<int> ExecuteCore(int roomId, std::string groupId, std::string chat) override;
};

} // namespace GameLauncher
