#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "GameLauncher/Define/IMSendData.h"
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/GameOverMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoundMessages.h"
#include "Tovrin/Scripts/FightContext/Network/IMCommand/RoomMessageCommand.h"

namespace Tovrin {

// A resync holds the rounds, time-outs, events and the game's end back until it is done.

class RoundStartCommand : public RoomMessageCommand<IM_ROUNDSTART> {
public:
    // For one that has been held back.
    static void Apply(const IM_ROUNDSTART& round);

private:
    void OnMessage(const IM_ROUNDSTART& round, const TIMServerMessage& envelope) override;
};

class PlayerAnswerTimeoutCommand : public RoomMessageCommand<IM_AnswerTimeoutData> {
    void OnMessage(const IM_AnswerTimeoutData& timeout, const TIMServerMessage& envelope) override;
};

class GameEventsCommand : public RoomMessageCommand<IM_GameEventsData> {
    void OnMessage(const IM_GameEventsData& events, const TIMServerMessage&) override;
};

class GameOverCommand : public RoomMessageCommand<IM_GAMEOVER> {
    void OnMessage(const IM_GAMEOVER& over, const TIMServerMessage& envelope) override;
};

class MemberChangeCommand : public RoomMessageCommand<IM_MEMBERCHANGE> {
    void OnMessage(const IM_MEMBERCHANGE& change, const TIMServerMessage& envelope) override;
};

// The user's own emotes come this way too.
class EmoteCommand : public RoomMessageCommand<IM_EMOTE> {
    void OnMessage(const IM_EMOTE& emote, const TIMServerMessage&) override;
};

// The rival's phrases. The user's are shown as they are sent.
class MemberChatCommand : public RoomMessageCommand<IMSendContentChat> {
    void OnMessage(const IMSendContentChat& chat, const TIMServerMessage&) override;
};

} // namespace Tovrin
