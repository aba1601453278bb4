#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

class SeatModel;

// Takes the player into the rooms of their seat, and out of all others: the host's voice room, in which songs are
// recognised and scored, and the message group of a fight. A voice room that is lost, or cannot be entered, is tried
// again for as long as the player sits there.
class SeatRooms : public BaseService {
public:
    // Each gives 0 once the player is in the seat's, or there is none to be in; else the host's error number. Asked
    // again after that, it tries again.
    Task<int> EnterVoiceRoom();
    Task<int> JoinGroup();

private:
    static constexpr double PatienceSeconds = 2;

    void OnStart() override;
    void OnDestroy() override { _nextTry.Dispose(); }
    void Follow();
    Task<int> Enter(GameLauncher::EnterRoomParams room);
    void TryVoiceRoomLater();
    Task<int> Join(std::string groupId);
    std::optional<GameLauncher::EnterRoomParams> WantedVoiceRoom() const;
    Held<SeatModel> Seat() const;

    // The last way into a room, and how it went or goes.
    struct Entry {
        std::string roomId;
        Task<int> code = CompletedTask(-1);
    };

    Entry _voiceRoom, _group;
    Subscription _nextTry;
};

} // namespace Zorvik
