/*
 * Sends pictures to the host as base64. The three commands share SendImage, which deals with empty
 * pictures, the encoding and failures, and differ in the host call that they hand to it.
 */
#include "GameLauncher/Command/CommonBridgeCommand/ShareCommands.h"
#include "GameLauncher/Common/OrDefault.h"
#include "foundation/Encrypt/EncryptTool.h"
#include "kit/bridge/app/AppBridge.h"

namespace GameLauncher {
namespace {

// For host calls that answer with a text: an empty one means success, any other gives false.
Task<bool> IsEmptyReply(Task<std::string> reply) { co_return (co_await reply).empty(); }

Task<bool> SendImage(const std::string& image, std::function<Task<bool>(const std::string& base64)> send) {
    if (image.empty()) return CompletedTask(false);
    // bind_front stores the encoded text together with the function, which makes a call without
    // arguments for OrDefaultAsync.
    return OrDefaultAsync(false, std::bind_front(std::move(send), Encrypt::EncryptTool::GetBase64Encode(image)));
}

} // namespace

Task<bool> SaveImageCommand::ExecuteCore(std::string image) {
    return SendImage(image, [](auto& base64) { return IsEmptyReply(AppBridge::SaveImage(base64)); });
}

Task<bool> ShareImageCommand::ExecuteCore(std::string image) {
    return SendImage(image, [](auto& base64) { return IsEmptyReply(AppBridge::ShareImage(base64)); });
}

Task<bool> ShareRecordImageCommand::ExecuteCore(std::string image, std::string playId, std::string link,
                                                std::string desc) {
    // This call answers with a bool already, so it goes without IsEmptyReply.
    return SendImage(image, [=](auto& base64) { return AppBridge::ShareRecordImage(base64, playId, link, desc); });
}

} // namespace GameLauncher
