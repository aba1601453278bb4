/*
 * Checks NetStatusModel inside a small context, moving time forward by steps instead of waiting.
 * Http is registered without a ticker and IM with one, so the tests can tell what a tick brings
 * from what a repeated SetStatus brings. Captured log lines show which misuse is reported.
 */
#include "GameLauncher/Model/NetStatusModel.h"
#include "engine/core/Format.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "framework/mvs/BaseContext.h"
#include <gmock/gmock.h>

using namespace GameLauncher;
using Testing::StepSeconds;
using enum ENetChannel;

namespace {

struct NetStatus : testing::Test {
    void SetUp() override {
        game->AddModel<NetStatusModel>();
        game->Start();
        model = game->GetModel<NetStatusModel>();
        model->Register(Http, false);
        model->Register(IM, true);
    }
    std::string Overall() { return Format("{} {}", model->Connect().Value(), model->DisconnectDuration().Value()); }

    Testing::LogCapture log;
    Held<BaseContext> game = BaseContext::Create<BaseContext>();
    Held<NetStatusModel> model;
};

} // namespace

TEST_F(NetStatus, TheOverallStateIsThatOfTheChannelGoneLongest) {
    model->SetStatus(Http, false);
    EXPECT_FALSE(model->GetIsConnectProperty(Http)->Value());
    StepSeconds(2);
    // Http's own flag has changed, but no refresh has followed, so the overall values are still
    // the initial ones.
    EXPECT_EQ(Overall(), "true 0");

    model->SetStatus(IM, false);
    StepSeconds(3.7);
    // IM's last tick came 3.5 seconds after its change, which gives 3. Http counts as gone, but
    // with 0 seconds, as it has not been refreshed yet.
    EXPECT_EQ(Overall(), "false 3");
    model->SetStatus(Http, false);
    // Repeating the state refreshes Http: 2 + 3.7 = 5.7 seconds, cut to 5, now the longest.
    EXPECT_EQ(Overall(), "false 5");

    model->ResetTime();
    StepSeconds(1.7);
    EXPECT_EQ(Overall(), "false 1");

    model->SetStatus(Http, true);
    model->SetStatus(IM, true);
    StepSeconds(0.6);
    EXPECT_EQ(Overall(), "true 0");
    EXPECT_EQ(model->GetDisconnectDurationProperty(IM)->Value(), 0);
}

TEST_F(NetStatus, ASubscriberMayEndTheGame) {
    auto watching = model->Connect().SubscribeChanges([&](bool) {
        game->Destroy();
        model = nullptr;
    });
    // The overall flag changes only at IM's first tick, so the game is destroyed from within the
    // ticker's callback.
    model->SetStatus(IM, false);
    StepSeconds(2);
    EXPECT_FALSE(model);
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(NetStatus, ChannelsAreRegisteredOnceAndBeforeTheirUse) {
    model->Register(IM, false);
    model->SetStatus(IM, false);
    model->SetStatus(TRTC, false);
    EXPECT_EQ(model->GetIsConnectProperty(TRTC), nullptr);
    StepSeconds(1.7);
    // The refused second registration left the automatic refresh on; without it the result would
    // still be "true 0".
    EXPECT_EQ(Overall(), "false 1");
    EXPECT_EQ(log.Count("is Registered!"), 1);
    // One line comes from SetStatus and one from GetIsConnectProperty, both for TRTC.
    EXPECT_EQ(log.Count("is not Register!"), 2);
}
