/*
 * Binds each ordered message type to its frame code, so that receiving one queues a frame of that
 * code. The template does the whole job for most kinds, whose classes are empty and serve as
 * distinct command types. Four kinds override OnMessage to act at once as well, and call Push
 * themselves to keep their place in the order. Everything goes through PushFightFrame, which keeps
 * the queue's details out of this header.
 */
#pragma once
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ZorvikFightBehavior.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "fightsync/Core/FrameData.h"
#include "kit/bridge/im/TIMCommand.h"
#include "kit/bridge/im/TIMServerMessage.h"

namespace Zorvik {

// Queues an ordered message as the frame of its number; false when the frames refuse it. Raises outside a fight.
bool PushFightFrame(ZorvikFightBehavior code, int msgSeq, TBS::RawData record);

// TInfo must have baseInfo.msgSeq and convert to TBS::RawData, as Push relies on both. A wrong
// pairing of type and code would still compile, so check the pair when adding a class.
template <class TInfo, ZorvikFightBehavior TCode> class FrameMessageCommand : public TIMCommand<TInfo> {
public:
    static constexpr auto Code = TCode;

protected:
    // An override has to call this itself, or its number is missing from the frames.
    static bool Push(const TInfo& info) { return PushFightFrame(Code, info.baseInfo.msgSeq, info); }

private:
    // The result is dropped here: these kinds do nothing special when their frame is refused. It
    // is private, yet a subclass can still override it.
    void OnMessage(const TInfo& info, const TIMServerMessage&) override { Push(info); }
};

class GameStartCommand : public FrameMessageCommand<IM_GameStartInfo, ZorvikFightBehavior::GameStart> {};
class RoundStartCommand : public FrameMessageCommand<IM_RoundStartInfo, ZorvikFightBehavior::RoundStart> {};
class PickedCardCommand : public FrameMessageCommand<IM_PickedCardInfo, ZorvikFightBehavior::PickedCard> {};
class PreparePlayCardCommand
    : public FrameMessageCommand<IM_PreparePlayCardInfo, ZorvikFightBehavior::PreparePlayCard> {};
class SelectSnippetCommand : public FrameMessageCommand<IM_SelectSnippetInfo, ZorvikFightBehavior::SelectSnippet> {};
class StartSingCommand : public FrameMessageCommand<IM_StartSingInfo, ZorvikFightBehavior::StartSing> {};
class SongquizProgressCommand
    : public FrameMessageCommand<IM_SongquizProgressInfo, ZorvikFightBehavior::SongquizProgress> {};
class SingerProgressCommand : public FrameMessageCommand<IM_SingerProgressInfo, ZorvikFightBehavior::SingerProgress> {};
class PropUsedCommand : public FrameMessageCommand<IM_PropUsedInfo, ZorvikFightBehavior::PropUsed> {};
class ChallengeFinishedCommand
    : public FrameMessageCommand<IM_ChallengeFinishedInfo, ZorvikFightBehavior::ChallengeFinished> {};
class DyingCommand : public FrameMessageCommand<IM_DyingInfo, ZorvikFightBehavior::Dying> {};

// The end, a pause and what ends it also act at once, whatever frames are still waiting.

class GameOverCommand : public FrameMessageCommand<IM_GameOverInfo, ZorvikFightBehavior::GameOver> {
    // Overrides because it needs the result of Push, to choose between the mask and a resync.
    void OnMessage(const IM_GameOverInfo& info, const TIMServerMessage&) override;
};

class GamePauseCommand : public FrameMessageCommand<IM_GamePauseInfo, ZorvikFightBehavior::GamePause> {
    void OnMessage(const IM_GamePauseInfo& info, const TIMServerMessage&) override;
};

class GameContinueCommand : public FrameMessageCommand<IM_GameContinueInfo, ZorvikFightBehavior::GameContinue> {
    void OnMessage(const IM_GameContinueInfo& info, const TIMServerMessage&) override;
};

class GameInterruptCommand : public FrameMessageCommand<IM_GameInterruptInfo, ZorvikFightBehavior::GameInterrupt> {
    void OnMessage(const IM_GameInterruptInfo& info, const TIMServerMessage&) override;
};

} // namespace Zorvik
