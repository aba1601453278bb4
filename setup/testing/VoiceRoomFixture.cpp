/*
 * Prepares a game whose music and sounds are real files on disk, and adds the voice-room services
 * to it. The files, the start parameters and the AudioConfig are in place before the services are
 * added, so that these can find them from their first frame. The helpers then step frames until
 * something has happened, and raise an Error when it does not.
 */
#include "setup/testing/VoiceRoomFixture.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"

namespace GameLauncher {
namespace {

constexpr auto Config = R"({"AudioNameToPathList": [
    {"AudioName": "Theme", "AudioPath": "/Audio/Theme.wav", "AudioType": "Bgm"},
    {"AudioName": "Ding", "AudioPath": "/Audio/Ding.wav", "AudioType": "Sound"},
    {"AudioName": "Win", "AudioPath": "/Audio/Languages/zh/Win.wav", "AudioType": "Sound"},
    {"AudioName": "Win", "AudioPath": "/Audio/Languages/ja/Win.wav", "AudioType": "Sound"},
    {"AudioName": "Lose", "AudioPath": "/Audio/Languages/ko/Lose.wav", "AudioType": "Sound"}]})";

// 16000 samples in one channel at 8000 a second make two seconds.
std::string Silence() { return AudioClip(std::vector<int16_t>(16000), 1, 8000).Encode(AudioFormat::Wav); }

} // namespace

void VoiceRoomFixture::SetUp() {
    game = RunGame();
    // File builds its paths from this folder, so it is set before the first file is written.
    _folder = Application::CacheFolder() + "/voice";
    for (auto name : {"Theme", "Ding", "Languages/zh/Win", "Languages/ja/Win", "Languages/ko/Lose"})
        Files::Write(File(name), Silence());
    auto params = Launcher::Model<GameStartParamsModel>();
    params->SetGameStartParams(
        {{"TestGame", "zh", world.settings.environment, params->UserToken(), params->CommonDirectoryPath(), _folder}});
    Testing::MemoryPackage("Voices").AddText("AudioConfig", Config).MakeDefault();

    game->AddService<TRTCService>();
    game->AddService<TRTCControlService>();
    voice = game->GetService<TRTCService>();
    control = game->GetService<TRTCControlService>();
    Testing::StepFrames(2);
    // The calls and log lines of the start are thrown away, so that a test sees only what it
    // causes itself.
    NewCalls();
    log.Clear();
}

void VoiceRoomFixture::Enter(const std::string& roomId) {
    voice->EnterTRTC(Room(roomId), nullptr);
    // Entering takes some frames. An Error here ends the test at once, before it goes on without a
    // room.
    if (!Testing::StepUntil([&] { return voice->InRoomId() == roomId; })) throw Error("The room was not entered");
    NewCalls();
}

std::string VoiceRoomFixture::File(const std::string& name) const {
    return _folder + "/TestGame/Audio/" + name + ".wav";
}

std::string VoiceRoomFixture::Upload(const std::string& name) { return world.cdn.Upload(name + ".wav", Silence()); }

const Voice& VoiceRoomFixture::Heard(const std::string& source) {
    if (!Testing::StepUntil([&] { return host.audio.Find(source); })) throw Error("The host does not play " + source);
    return *host.audio.Find(source);
}

} // namespace GameLauncher
