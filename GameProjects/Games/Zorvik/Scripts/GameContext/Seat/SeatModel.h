#pragma once
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "engine/core/Event.h"
#include "engine/tasks/Cancellation.h"
#include "framework/mvs/CommonResult.h"

namespace Zorvik {

class MatchModel;

ENUM(ESeat, Home, Levels, Room, Search, Fight)

// The rooms of a fight. The guide's has only the one for voices.
struct FightRoom {
    int roomId = 0;
    std::string imGroupId, trtcRoomId;
    Zorvik::TrtcConfig trtcConfig;
};

// Where the player sits. The select screen, the voice room and the message group follow it, and whoever has waited for
// an answer asks it before going on: the player may sit elsewhere by then.
class SeatModel : public BaseModel {
public:
    using RoomReply = CommonResult<PostMatchResponseData>;

    // Also after news of the room.
    Event<> Changed;
    // The server or the player has changed something in the room.
    Event<> RoomNews;
    // Raises both.
    void OnRoomNews();

    ESeat Place() const { return _fight ? ESeat::Fight : _place; }
    // What the select screen shows, also while a fight is being entered from it.
    ESelectGameStatus ScreenStatus() const;
    // The room stays the player's throughout the fight that comes of it.
    bool IsIn(const std::string& matchId) const;
    const std::optional<FightRoom>& Fight() const { return _fight; }
    // Cancelled when the player sits down elsewhere. A search and a fight are still the same seat.
    CancellationToken SeatToken() const { return _seat.Token(); }

    // The request is for a room, which takes the seat and is the result. One that the player sits in already is only
    // renewed: a search goes on, and who is ready stays so. The server keeps the player where the last request has led,
    // so they are sent one at a time, and of those that wait only the newest. As soon as the player decides otherwise,
    // or a fight begins, this is cancelled; a room that the request still leads to is left again.
    Task<RoomReply> Enter(std::function<Task<RoomReply>()> request);
    // The player's decision for the home or the levels.
    void ChoosePlace(ESeat place);
    // Takes the player there without their decision: the room has come to its end, or there is no way into it.
    void FallBackTo(ESeat place);
    // Ends once every request for a room has been answered: before that, nobody knows where they lead.
    Task<> UntilAnswered(CancellationToken token);
    // Tells the server that the player is not in that room, until it hears, or the partner would wait there. Not for
    // the room that the player sits in.
    void ReportAbsence(const std::string& matchId);
    // From the select screen, which starts and stops the search (SelectGameModeMediatorRoom.cpp).
    void SetSearching(bool isSearching);

    void EnterFight(FightRoom fight);
    // Cancelled when the player leaves that fight.
    CancellationToken FightToken() const { return _fightEnd.Token(); }
    // The fight has begun: what was asked for earlier leads out of it no more.
    void ConfirmFight();
    // Back to what lies under it. Nothing if the player is in another.
    void LeaveFight(int roomId);

private:
    void OnStart() override;
    void OnDestroy() override;
    Task<RoomReply> Ask(std::function<Task<RoomReply>()> request);
    // The server may hold the player in one whose entry it could not confirm. It is asked until it says which.
    Task<> LeaveLostRoom();
    void GiveBack(const std::string& matchId);
    void SitDown(ESeat place, PostMatchResponseData room);
    Held<MatchModel> Room() const;

    ESeat _place = ESeat::Home;
    std::optional<FightRoom> _fight;
    CancellationSource _seat, _fightEnd;
    // For those who wait for a room.
    CancellationSource _waiting;
    // Decisions are numbered: how many there were, and which of them has led here.
    int _decisions = 0, _seatedBy = 0;
    // How many requests for a seat have not been answered, and whether one of them has been sent.
    int _requests = 0;
    bool _isEntering = false;
};

} // namespace Zorvik
