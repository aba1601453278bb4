/*
 * Builds the one list that names the battle's controller and manager and pairs each command type
 * with the attribute it is declared under. Frame commands carry a FrameCode made from a
 * FightBehavior value, message commands an Action made from a text constant, and
 * GameRuntimeCommand an attribute without arguments. No command is run here; the caller gets the
 * list by value.
 */
#include "GameLauncher/Common/Emotion/SendChatCommand.h"
#include "Tovrin/Scripts/FightContext/Command/FrameCommand/FrameCommands.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoomActions.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/FightContext/Network/IMCommand/BattleMessageCommands.h"
#include "Tovrin/Scripts/FightContext/Network/IMCommand/MatchMessageCommands.h"
#include "Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList FightTypes() {
    using Action = Kesto::Kit::TIM::TIMCommandAttribute;
    using FrameCode = Orbel::Kit::TBSFight::Contexts::AttrRuntiemFrameCmd;
    // The FightBehavior values are cast because FrameCode is built from a plain int.
    // MemberChatCommand takes its action from SendChatCommand instead of RoomActions, so both chat
    // commands share one constant and cannot drift apart.
    return {
        Types<FightController, FightManager>(),
        Declare<GameRuntimeCommand>(Orbel::Kit::TBSFight::Contexts::AttrRuntimeCmd()),
        Declare<SelectSpriteFrameCommand>(FrameCode(int(FightBehavior::SelectSprite))),
        Declare<RoundStartFrameCommand>(FrameCode(int(FightBehavior::RoundStart))),
        Declare<PlayerAnswerTimeoutFrameCommand>(FrameCode(int(FightBehavior::PlayerAnswerTimeout))),
        Declare<MatchResultCommand>(Action{RoomActions::MatchResult}),
        Declare<MatchConfirmCommand>(Action{RoomActions::MatchConfirm}),
        Declare<MatchCancelCommand>(Action{RoomActions::MatchCancel}),
        Declare<MatchFailedCommand>(Action{RoomActions::MatchFailed}),
        Declare<SelectSpriteCommand>(Action{RoomActions::SelectSprite}),
        Declare<RoundStartCommand>(Action{RoomActions::RoundStart}),
        Declare<PlayerAnswerTimeoutCommand>(Action{RoomActions::AnswerTimeout}),
        Declare<GameEventsCommand>(Action{RoomActions::GameEvents}),
        Declare<GameOverCommand>(Action{RoomActions::GameOver}),
        Declare<MemberChangeCommand>(Action{RoomActions::MemberChange}),
        Declare<SeasonStartCommand>(Action{RoomActions::SeasonStart}),
        Declare<EmoteCommand>(Action{RoomActions::Emote}),
        Declare<MemberChatCommand>(Action{SendChatCommand::Action}),
    };
}

} // namespace Tovrin
