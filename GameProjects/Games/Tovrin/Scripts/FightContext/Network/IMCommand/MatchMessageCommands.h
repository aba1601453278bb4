#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/MatchMessages.h"
#include "Tovrin/Scripts/FightContext/Network/IMCommand/RoomMessageCommand.h"

namespace Tovrin {

// Joins the room's group, trying until the time to confirm is over, and then starts the battle. Only a user who is
// waiting for a match is taken into a room; any other room is left on the server.
class MatchResultCommand : public RoomMessageCommand<IM_MATCHRESULT> {
    void OnMessage(const IM_MATCHRESULT& result, const TIMServerMessage&) override;
    Task<> JoinRoom(IM_MATCHRESULT result);
};

class MatchConfirmCommand : public RoomMessageCommand<IM_MATCHCONFIRM> {
    void OnMessage(const IM_MATCHCONFIRM& confirmation, const TIMServerMessage&) override;
};

class MatchCancelCommand : public RoomMessageCommand<IM_MATCHCANCEL> {
    void OnMessage(const IM_MATCHCANCEL& cancellation, const TIMServerMessage&) override;
};

class MatchFailedCommand : public RoomMessageCommand<IM_MATCHFAILED> {
    void OnMessage(const IM_MATCHFAILED& failure, const TIMServerMessage&) override;
};

// Begins the pick among the sprites that this client can show. If a player has none, the game closes.
class SelectSpriteCommand : public RoomMessageCommand<IM_SELECTSPRITE> {
public:
    // For one that a resync has brought.
    static void Apply(const IM_SELECTSPRITE& pick);

private:
    void OnMessage(const IM_SELECTSPRITE& pick, const TIMServerMessage& envelope) override;
};

// Tells of the new season, and closes the game. That waits for the home, for a duel would be lost, and lapses when the
// home has heard of the season itself.
class SeasonStartCommand : public RoomMessageCommand<IM_SEASONSTART> {
    void OnMessage(const IM_SEASONSTART& season, const TIMServerMessage&) override;
    Task<> Announce(IM_SEASONSTART season);
};

} // namespace Tovrin
