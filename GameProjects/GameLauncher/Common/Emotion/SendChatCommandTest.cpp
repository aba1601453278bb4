#include "GameLauncher/Common/Emotion/SendChatCommand.h"
#include "engine/io/Application.h"
#include "foundation/TimeHelper.h"
#include "kit/bridge/im/TIMService.h"
#include "kits/data/User.h"
#include "kits/json/JsonExtension.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {
namespace {

using namespace Kesto::Kit::TIM;

TEST_F(LauncherFixture, AChatTextGoesToTheRoomsGroupAndTheHostsCodeComesBack) {
    auto game = EnterGame();
    game->AddService<TIMService>();
    std::vector<std::string> sent;
    // Keeps the last message only, as its group and its text.
    auto listening = world.server.rooms.sentByMember.Subscribe([&](auto& group, auto& text) { sent = {group, text}; });
    // The quotation mark in the text shows that the JSON escapes it.
    auto send = [&] { return Testing::Await(game->GetCommand<SendChatCommand>()->Execute(42, "room-42", "好\"听")); };
    // The group has not been joined yet, so the host's refusal must come back as the code.
    EXPECT_EQ(send(), StandIns::MessagePlugin::NotInGroup);

    Testing::Await(game->GetService<TIMService>()->GroupJoin("room-42"));
    int64_t before = TimeHelper::TimestampMs();
    EXPECT_EQ(send(), 0);
    ASSERT_EQ(sent.size(), 2);
    // Members receive what they send, so the envelope must take it.
    int64_t sendTime = ReadJson<TIMServerMessage>(sent[1]).sendTime, userId = world.settings.user.userId;
    EXPECT_THAT(sendTime, testing::AllOf(testing::Ge(before), testing::Le(TimeHelper::TimestampMs())));
    auto expected = R"({"action":"OSTREL_MEMBER_CHAT","roomId":42,"roomCode":null,"client":"android","sendTime":)" +
                    std::to_string(sendTime) + R"(,"roomType":null,"minIMVersion":0,"sender":)" +
                    Orbel::Kit::JsonExtension::ToJsonString(User{userId}) + R"(,"content":{"userId":)" +
                    std::to_string(userId) + R"(,"message":"好\"听"}})";
    EXPECT_THAT(sent, testing::ElementsAre("room-42", expected));

    Application::SetPlatform(RuntimePlatform::IOS);
    EXPECT_EQ(send(), 0);
    EXPECT_THAT(sent[1], testing::HasSubstr(R"("client":"ios")"));
}

} // namespace
} // namespace GameLauncher
