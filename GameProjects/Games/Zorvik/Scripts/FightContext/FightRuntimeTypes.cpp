/*
 * Builds the list of types that the fight registers with the frameworks it runs on, each declared
 * with the attribute that says what it answers to. FightRuntimeTypes joins two groups: pairs of an
 * ordered message and its frame, which share one code, and the types that stand alone. Nothing is
 * executed here beyond building the list.
 */
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ChallengeFrameCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/FightFrameCommandBase.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/GameRuntimeCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/RoundFrameCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/TurnFrameCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/ZorvikFightBehavior.h"
#include "Zorvik/Scripts/FightContext/Command/IMMsgCommand/Fight/FrameMessageCommands.h"
#include "Zorvik/Scripts/FightContext/Command/IMMsgCommand/Fight/MemberMessageCommands.h"
#include "Zorvik/Scripts/GameContext/IM/ErrorCommand/OrderErrorCommands.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "fightsync/Contexts/FightContext.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/im/TIMCommand.h"
#include "kit/bridge/im/TIMLatestProcessService.h"
#include "kit/bridge/im/TIMProcessErrorCommand.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {

namespace {

// An ordered message, and the frame that it becomes.
template <class TMessage, class TFrame> TypeList OrderedMessage() {
    // Both declarations take their key from TMessage::Code, once as an action and once as an int,
    // so a message and its frame cannot drift apart. TFrame needs no code of its own, but TMessage
    // must have one.
    return {
        Declare<TMessage>(TIMCommandAttribute::Via<TIMTBSProcessService>(ActionOf(TMessage::Code))),
        Declare<TFrame>(TBS::AttrRuntiemFrameCmd(int(TMessage::Code))),
    };
}

TypeList UnorderedTypes() {
    using enum ETIMProcessErrorType;
    return {
        Declare<GameRuntimeCommand>(TBS::AttrRuntimeCmd{}),
        Declare<MemberChangeCommand>(
            TIMCommandAttribute::Via<TIMLatestProcessService>(ActionOf(ZorvikFightBehavior::MemberChange))),
        Declare<EmoteCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_EMOTE"}),
        Declare<MemberChatCommand>(TIMCommandAttribute{"OSTREL_MEMBER_CHAT"}),
        Declare<AbandonedRoomsModel>(ContextModelAttribute{typeid(ZorvikContext)}),
        Declare<IMTBSRoundErrorCommand>(TIMProcessErrorCommandAttribute{RoundError}),
        Declare<IMTBSNextTimeoutCommand>(TIMProcessErrorCommandAttribute{NextImTimeout}),
        Declare<IMTBSBeforeTimeoutCommand>(TIMProcessErrorCommandAttribute{BeforeTimeout}),
        Declare<IMTBSExecuteErrorCommand>(TIMProcessErrorCommandAttribute{ExecuteError}),
    };
}

} // namespace

// A new ordered message needs one more line here, with the message first and its frame second.
// Swapped, the code would be read from the frame class.
TypeList FightRuntimeTypes() {
    return {
        UnorderedTypes(),
        OrderedMessage<GameStartCommand, GameStartFrameCommand>(),
        OrderedMessage<RoundStartCommand, RoundStartFrameCommand>(),
        OrderedMessage<PickedCardCommand, PickedCardFrameCommand>(),
        OrderedMessage<PreparePlayCardCommand, PreparePlayCardFrameCommand>(),
        OrderedMessage<SelectSnippetCommand, SelectSnippetFrameCommand>(),
        OrderedMessage<StartSingCommand, StartSingFrameCommand>(),
        OrderedMessage<SongquizProgressCommand, SongquizProgressFrameCommand>(),
        OrderedMessage<SingerProgressCommand, SingerProgressFrameCommand>(),
        OrderedMessage<PropUsedCommand, PropUsedFrameCommand>(),
        OrderedMessage<ChallengeFinishedCommand, ChallengeFinishedFrameCommand>(),
        OrderedMessage<DyingCommand, DyingFrameCommand>(),
        OrderedMessage<GameOverCommand, GameOverFrameCommand>(),
        OrderedMessage<GamePauseCommand, GamePauseFrameCommand>(),
        OrderedMessage<GameContinueCommand, GameContinueFrameCommand>(),
        OrderedMessage<GameInterruptCommand, GameInterruptFrameCommand>(),
    };
}

} // namespace Zorvik
