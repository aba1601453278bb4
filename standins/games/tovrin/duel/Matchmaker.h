#pragma once
#include "standins/games/tovrin/KeptCareer.h"
#include "standins/games/tovrin/duel/Meeting.h"

namespace StandIns::SongQuiz {

// The queue, and the room in which both players confirm.
class Matchmaker {
public:
    // What situations ask of the next rival. Each wish is used up when it comes true.
    struct Wishes {
        bool absent = false, declines = false;
    };

    // `onAgreed` runs when the sprite pick is to begin.
    Matchmaker(World& world, KeptCareer& career, std::function<void(Meeting)> onAgreed);

    // The user's requests. They raise ApiError.
    void Check(const ApiRequest& request);
    Json Join(const ApiRequest& request);
    void Confirm(const ApiRequest& request);
    // Drops the entry, or the room.
    void Leave();

    // 0 without a room.
    int RoomId() const { return _meeting ? _meeting->room.roomId : 0; }

    Wishes wishes;

private:
    struct Entry {
        std::string matchId, language;
        // After a rival has backed out, nobody has to confirm again.
        bool isSecondTry;
    };

    void OpenRoom(const Entry& entry);
    Meeting NewMeeting(const Entry& entry);
    void LetRivalConfirm();
    void TellConfirmed();
    void BeginWhenReady();
    void OnDeadline();
    void Cancel(const std::vector<Seat>& whose, const char* reason);
    void TellUser(const std::string& name, Json content);

    World& _world;
    KeptCareer& _career;
    std::function<void(Meeting)> _onAgreed;
    std::optional<Meeting> _meeting;
    std::array<bool, 2> _confirmed{};
    bool _lastDeclined = false;
    Agenda _agenda{_world};
};

} // namespace StandIns::SongQuiz
