#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "GameLauncher/Define/IMSendData.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "kit/bridge/im/TIMCommand.h"
#include "kit/bridge/im/TIMServerMessage.h"

namespace Zorvik {

// The messages that have no place in the fight's order.

// Somebody's connection or microphone has changed.
class MemberChangeCommand : public TIMCommand<IM_MemberChangeInfo> {
    void OnMessage(const IM_MemberChangeInfo& change, const TIMServerMessage& envelope) override;
};

// The own ones too.
class EmoteCommand : public TIMCommand<IM_EMOTE> {
    void OnMessage(const IM_EMOTE& emote, const TIMServerMessage& envelope) override;
};

// The partner's quick chat; an own line was shown when it was sent.
class MemberChatCommand : public TIMCommand<IMSendContentChat> {
    void OnMessage(const IMSendContentChat& chat, const TIMServerMessage& envelope) override;
};

} // namespace Zorvik
