#pragma once
#include "GameLauncher/Service/TRTCControlService.h"
#include "setup/testing/LauncherFixture.h"

namespace GameLauncher {

// A running game with both voice-room services. Its AudioConfig names the music "Theme" and the sounds "Ding",
// "Win" (Chinese and Japanese) and "Lose" (Korean only); each file is two seconds long.
class VoiceRoomFixture : public LauncherFixture {
protected:
    void SetUp() override;

    static EnterRoomParams Room(std::string id) { return {std::move(id), "secret-sig", 1400}; }
    // Returns in the room.
    void Enter(const std::string& roomId);
    // The path of one of those files: "Ding", "Languages/ja/Win".
    std::string File(const std::string& name) const;
    // The URL of a new sound of the same length.
    std::string Upload(const std::string& name);
    // Steps until the host has loaded the source and plays it.
    const Voice& Heard(const std::string& source);
    // The calls of the voice room since this was last asked.
    std::vector<std::string> NewCalls() { return world.host.calls.TakeNewLines(); }

    Held<BaseContext> game;
    Held<TRTCService> voice;
    Held<TRTCControlService> control;
    StandIns::VoicePlugin& host = world.host.voice;
    StandIns::HostAnswers& answers = world.host.answers;

private:
    std::string _folder;
};

} // namespace GameLauncher
