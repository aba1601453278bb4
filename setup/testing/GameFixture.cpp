#include "setup/testing/GameFixture.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Strings.h"
#include <algorithm>

namespace GameLauncher {
namespace {
constexpr auto RefusalText = "Refused by the test";
}

GameFixture::GameFixture(std::string name, const TypeList& types, std::string pathPrefix)
    : _name(std::move(name)), _pathPrefix(std::move(pathPrefix)) {
    // Refuse answers with this text, so errors that quote it are the test's own doing.
    AllowError(RefusalText);
    TypeRegistry::Add(types);
    Testing::UseDownloaded({Assets::CommonPackage, _name});
    world.host.language.Set(StandIns::HostLanguage::English);
}

void GameFixture::TearDown() {
    PlayFixture::TearDown();
    auto errors = log.Errors();
    // Looked for before JudgeErrors clears the log. An expected error that an earlier call of
    // JudgeErrors has cleared is missed here, and the test fails.
    for (auto& text : _expected) EXPECT_THAT(errors, testing::Contains(testing::HasSubstr(text)));
    JudgeErrors();
}

void GameFixture::JudgeErrors() {
    for (auto& error : log.Errors())
        if (std::ranges::none_of(_allowed, [&](auto& text) { return error.contains(text); }))
            ADD_FAILURE() << "An error was logged: " << error;
    log.Clear();
}

void GameFixture::ExpectError(std::string text) {
    // Copied here before the next line moves it: a moved-from text may be empty, and every error
    // contains the empty text.
    AllowError(text);
    _expected.push_back(std::move(text));
}

void GameFixture::BeginStart(const std::string& extraJson) {
    if (!Contexts::Get<GameLauncherContext>()) BootLauncher();
    world.host.StartGame(_name, extraJson);
}

void GameFixture::WaitUntilRunning() { WaitForState(StandIns::GameLayerState::StartGame, "the game has not started"); }

void GameFixture::Start(const std::string& extraJson) {
    BeginStart(extraJson);
    WaitUntilRunning();
    hand.SeeGone("InitLoadingView");
}

void GameFixture::Close() {
    world.host.CloseGame();
    hand.WaitUntil([] { return !Launcher::GameContext(); }, "the game has not closed", 30);
    WaitForState(StandIns::GameLayerState::CloseGame, "the host has not heard of the close");
}

void GameFixture::Restart() {
    Close();
    Start();
}

StandIns::Lines GameFixture::Say(const std::string& words) { return world.situations.Run(SplitWords(words)); }

std::vector<StandIns::ApiRequest> GameFixture::Requests(const std::string& path) const {
    return world.server.Requests(_pathPrefix + path);
}

void GameFixture::Refuse(const std::string& path, int times) {
    world.server.Fail(_pathPrefix + path, {500, RefusalText}, times);
}

const Voice* GameFixture::Sound(const std::string& name) const {
    auto& player = world.host.voice.audio;
    // The slash before the name keeps "lick" from finding a source that ends in "/click.wav".
    for (auto& source : player.Sources())
        if (source.ends_with("/" + name + ".wav")) return player.Find(source);
    return nullptr;
}

std::string GameFixture::AnswerDialog(bool isSure) {
    hand.WaitUntil([&] { return world.host.screen.Dialog().Value().has_value(); }, "no dialog shows", 30);
    // Copied before the answer, which may take the dialog away.
    auto message = world.host.screen.Dialog().Value()->message;
    world.host.screen.AnswerDialog(isSure);
    return message;
}

void GameFixture::WaitForState(StandIns::GameLayerState state, const char* complaint) {
    hand.WaitUntil([&] { return world.host.State().Value() == state; }, complaint, 30);
}

} // namespace GameLauncher
