#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommandAsync.h"

// Each takes the bytes of an image's file. False for none, for the host's refusal, and for a failure, which is logged.

namespace GameLauncher {

// Into the user's album.
class SaveImageCommand : public BaseCommandResultAsync<bool, std::string> {
    Task<bool> ExecuteCore(std::string image) override;
};

class ShareImageCommand : public BaseCommandResultAsync<bool, std::string> {
    Task<bool> ExecuteCore(std::string image) override;
};

// The picture of a match's result, with a link to its record.
class ShareRecordImageCommand
    : public BaseCommandResultAsync<bool, std::string, std::string, std::string, std::string> {
public:
    // How many seconds a key rests after it, for a double tap: the player may never answer the host.
    static constexpr double KeyRests = 1;

private:
    Task<bool> ExecuteCore(std::string image, std::string playId, std::string link, std::string desc) override;
};

} // namespace GameLauncher
