/*
 * Checks when lines reach the host, in what form and how many per frame, using a service that
 * notes them instead of sending them.
 */
#include "GameLauncher/Service/SendLogToIOSService.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "setup/testing/LauncherFixture.h"
#include <thread>

using namespace GameLauncher;
using testing::ElementsAre;

namespace {

struct NotingService : SendLogToIOSService {
    void SendToHost(const std::string& text, const std::string& color) override {
        // Must be caught for this line alone, or those behind it would not arrive.
        if (text == "refused") throw Error("The host's error is swallowed");
        lines.push_back(color + text);
    }
    std::vector<std::string> lines;
};

struct LogForwarding : LauncherFixture {
    void SetUp() override {
        BootLauncher();
        Contexts::Get<GameLauncherContext>()->AddService(service);
    }
    std::shared_ptr<NotingService> service = std::make_shared<NotingService>();
};

} // namespace

TEST_F(LogForwarding, LinesWaitForTheEngineAndEndWithThePage) {
    Launcher::Model<GameDynamicParamsModel>()->SetGameState(EOstrelState::None);
    EngineLog::Write(LogType::Warning, "mind", "here");
    EngineLog::Info("refused");
    // The join fixes the order of writing; the steps after it let the line reach the main thread.
    std::thread([] { EngineLog::Write(LogType::Exception, "broken", "there"); }).join();
    Testing::StepSeconds(0.5);
    EXPECT_THAT(service->lines, ElementsAre());

    Launcher::Model<GameDynamicParamsModel>()->SetGameState(EOstrelState::Initialized);
    EngineLog::Write(LogType::Log, "plain", "anywhere");
    Launcher::Model<GameStartParamsModel>()->SetIsOstrelPageCreated(true);
    EngineLog::Info("too late");
    Testing::StepSeconds(0.5);
    // Waiting lines come before "plain", which set them going. "refused" is missing because its
    // sending threw.
    EXPECT_THAT(service->lines, ElementsAre("#FFEB04mind\nhere\n", "#FF0000broken\nthere\n", "plain"));
}

TEST_F(LogForwarding, AFrameTakesTwentyLinesAndTheRestFollow) {
    for (int i = 1; i <= 30; i++) EngineLog::Info(std::to_string(i));
    EXPECT_EQ(service->lines.size(), 20u);
    // Contains one round of the 0.2 second timer, in a new frame whose quota of 20 has room for
    // the remaining 10.
    Testing::StepSeconds(0.25);
    ASSERT_EQ(service->lines.size(), 30u);
    EXPECT_EQ(service->lines[20], "21");
}
