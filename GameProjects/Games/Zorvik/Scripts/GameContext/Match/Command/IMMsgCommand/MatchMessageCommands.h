#pragma once
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchChecks.h"
#include "Zorvik/Scripts/GameContext/Match/MatchMessages.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "kit/bridge/im/TIMCommand.h"

namespace Zorvik {

// A match, an offer and a failed start name no team's room. One that is repeated, or cannot be the player's, is
// dropped.

class MatchSuccessCommand : public TIMCommand<IM_MatchSuccess> {
    void OnMessage(const IM_MatchSuccess& success, const TIMServerMessage&) override;
};

class MatchChangeInviteCommand : public TIMCommand<IM_MatchChangeInvite> {
    void OnMessage(const IM_MatchChangeInvite& offer, const TIMServerMessage&) override;
};

class GameStartFailedCommand : public TIMCommand<IM_GameStartFailed> {
    void OnMessage(const IM_GameStartFailed& failure, const TIMServerMessage&) override;
};

// This one names the room, but not which of its searches.
class MatchFailCommand : public TIMCommand<IM_MatchFail> {
    void OnMessage(const IM_MatchFail& failure, const TIMServerMessage&) override;
};

// The others count only for the player's room, and until its fight has begun.
template <class Message> class OwnRoomCommand : public TIMCommand<Message> {
    virtual void OnRoomMessage(const Message& message) = 0;
    void OnMessage(const Message& message, const TIMServerMessage&) final {
        bool counts = Game::Command<CheckMatchIdCommand>()->Execute(message.matchId);
        Game::Model<MatchModel>()->OnNews(counts);
        if (counts) OnRoomMessage(message);
    }
};

// The host has moved the room to another level.
class MatchChangeCommand : public OwnRoomCommand<IM_MatchChange> {
    void OnRoomMessage(const IM_MatchChange& change) override;
};

class MatchJoinCommand : public OwnRoomCommand<IM_MatchJoin> {
    void OnRoomMessage(const IM_MatchJoin& join) override;
};

class MatchQuitCommand : public OwnRoomCommand<IM_MatchQuit> {
    void OnRoomMessage(const IM_MatchQuit& quit) override;
};

class MatchUserInfoChangeCommand : public OwnRoomCommand<IM_MatchUserInfoChange> {
    void OnRoomMessage(const IM_MatchUserInfoChange& change) override;
};

class PartnerPrepareStatusCommand : public OwnRoomCommand<IM_PartnerPrepareStatus> {
    void OnRoomMessage(const IM_PartnerPrepareStatus& status) override;
};

} // namespace Zorvik
