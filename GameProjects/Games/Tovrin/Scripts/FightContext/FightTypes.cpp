#include "GameProjects/GameLauncher/Common/Emotion/SendChatCommand.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/Command/FrameCommand/FrameCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/DataStruct/RoomActions.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/FightController.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/Network/IMCommand/BattleMessageCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/Network/IMCommand/MatchMessageCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList FightTypes() {
    using Action = Kesto::Kit::TIM::TIMCommandAttribute;
    using FrameCode = Orbel::Kit::TBSFight::Contexts::AttrRuntiemFrameCmd;
    return {
        Declare<FightController>(),
        Declare<FightManager>(),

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
