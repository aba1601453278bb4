/*
 * Lists the select screen's types for registration: its view, its mediator, its components, and
 * the commands that react to messages about a room. Types names those that need nothing more,
 * while Declare adds an attribute, which marks the mediator as fullscreen or gives a command its
 * message key. The function keeps no state and builds the list anew on each call.
 */
#include "Zorvik/Scripts/GameContext/Match/Command/IMMsgCommand/MatchMessageCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/ExpandDescriptionAnim.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/BuffTipPanel/BuffTipPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/DifficultyBackGroundPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPlayerUI.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeButtonPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeView.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

// Each message command stands here with a key of its own, such as the one ending in MATCH_JOIN for
// MatchJoinCommand. The keys are plain strings, so the compiler notices neither a misspelt nor a
// doubled one. A new message command needs its line here, with the key exactly as the message
// carries it.
TypeList MatchTypes() {
    return {
        Types<SelectGameModeView>(),
        Declare<SelectGameModeMediator>(ViewInfoAttribute{.IsFullscreen = true}),
        Types<RoomPageTransitionAnim, TeamPageMatchAnim, ExpandDescriptionAnim, MatchPanel, MatchPlayerUI,
              DamageBonusIconUI>(),
        Declare<MatchSuccessCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_MATCH_SUCCESS"}),
        Declare<MatchFailCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_MATCH_FAIL"}),
        Declare<MatchChangeInviteCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_MATCH_CHANGE_INVITE"}),
        Declare<MatchChangeCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_MATCH_CHANGE"}),
        Declare<MatchJoinCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_MATCH_JOIN"}),
        Declare<MatchQuitCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_MATCH_QUIT"}),
        Declare<MatchUserInfoChangeCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_MATCH_USER_INFO_CHANGE"}),
        Declare<PartnerPrepareStatusCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_PARTNER_PREPARE_STATUS"}),
        Declare<GameStartFailedCommand>(TIMCommandAttribute{"OSTREL_ZORVIK_GAME_START_FAILED"}),
    };
}

} // namespace Zorvik
