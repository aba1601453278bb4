#pragma once
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Views/MessageBoxView/CommonMessgeBoxMediator.h"
#include "TestGame/HomeMediator.h"
#include "TestGame/TestGameTypes.h"
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/LauncherFixture.h"

namespace TestGame {

// The way into a game and out of it, with every download that it needs.
struct TestGameRoad : LauncherFixture {
    void SetUp() override {
        TypeRegistry::Add(TestGameTypes());
        BootLauncher();
    }

    static bool IsInLobby() {
        return !Launcher::GameContext() && !Launcher::Model<GameManagerModel>()->IsProgressing() &&
               Scenes::IsLoaded("GameLobby");
    }
    static Held<HomeMediator> Home() { return ViewHelper::GetMediator<HomeMediator>(); }
    static Held<CommonMessgeBoxMediator> Question() { return ViewHelper::GetMediator<CommonMessgeBoxMediator>(); }
    static void Answer(bool retry) {
        if (Question()) (retry ? Question()->View()->RetryBtn : Question()->View()->ExitBtn)->Click();
        Testing::StepFrames(1);
    }

    // Gives the question that the player is asked, or "running".
    std::string Outcome() {
        if (!Testing::StepUntil([] { return Home() || Question(); }, 120)) return "stuck";
        return Home() ? "running" : Question()->View()->Tip->GetText();
    }
    std::string Start() {
        world.host.language.Set(StandIns::HostLanguage::English);
        world.host.StartGame("TestGame");
        return Outcome();
    }
    std::string Retry() {
        Answer(true);
        return Outcome();
    }
    void Close() {
        world.host.CloseGame("TestGame");
        ASSERT_TRUE(Testing::StepUntil(IsInLobby));
    }

    // A file that is fetched only when the package's versions and manifest have arrived.
    std::string LargestFile() const {
        auto files = Files::List(world.settings.contentFolder + "/TestGame", "*.png");
        auto largest = std::ranges::max(files, {}, Files::Size);
        return "/Android/TestGame/1.0" + largest.substr(largest.rfind('/'));
    }

    // The files of the packages that were fetched since this was last asked, without versions and manifests.
    int TakeDownloads() {
        auto count = std::ranges::count_if(world.cdn.http.Requests(), [](auto& request) {
            return !request.path.ends_with("Catalog.json") && !request.path.ends_with(".manifest");
        });
        world.cdn.http.ClearRequests();
        return int(count);
    }
};

} // namespace TestGame
