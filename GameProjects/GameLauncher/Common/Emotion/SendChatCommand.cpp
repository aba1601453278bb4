/*
 * Wraps a chat text in the room message's envelope, writes that as JSON and sends it to the group.
 * The user comes from the launcher's model, but the service from the command's own context, so
 * that context must have a TIMService.
 */
#include "GameLauncher/Common/Emotion/SendChatCommand.h"
#include "GameLauncher/Define/IMSendData.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/io/Application.h"
#include "foundation/TimeHelper.h"
#include "kit/bridge/im/TIMService.h"
#include "kits/json/JsonExtension.h"

namespace GameLauncher {

Task<int> SendChatCommand::ExecuteCore(int roomId, std::string groupId, std::string chat) {
    int64_t userId = Launcher::Model<GameStartParamsModel>()->UserId();
    // Every platform other than Android goes out as "ios".
    bool isAndroid = Application::Platform() == RuntimePlatform::Android;
    IMSendData<IMSendContentChat> message{.action = Action,
                                          .roomId = roomId,
                                          .roomCode = std::nullopt,
                                          .client = isAndroid ? "android" : "ios",
                                          .sendTime = TimeHelper::TimestampMs(),
                                          .roomType = std::nullopt,
                                          .minIMVersion = 0,
                                          .content = {.userId = userId, .message = std::move(chat)}};
    // The user's id stands in the envelope's sender as well as in the content.
    message.sender.userId = userId;
    auto service = Context()->GetService<Kesto::Kit::TIM::TIMService>();
    // A refusal by the host is not raised here; the caller has to look at the code.
    co_return (co_await service->SendMessage(Orbel::Kit::JsonExtension::ToJsonString(message), groupId)).code;
}

} // namespace GameLauncher
