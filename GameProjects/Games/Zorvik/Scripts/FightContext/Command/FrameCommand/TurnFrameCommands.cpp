/*
 * Shows what happens within a turn: a card picked, a play turn opened, a prop used. Which steps
 * run depends on the events found in the model, and one without its event is passed over. A used
 * prop stops the seat's timer, plays its effect and its waves, and then starts the play turn's
 * time anew.
 */
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/TurnFrameCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include <algorithm>

namespace Zorvik {

Task<> PickedCardFrameCommand::Show() {
    auto mask = GameMaskCommand::Hold("ShowPickCard");
    co_await ShowPickTurn(false);
    // Redrawn only if the frame also opens a play turn, and before that turn is shown.
    if (Model()->GetEventInfo(IMEventType::preparePlayCard)) FightScreens::Pick()->RefreshView(Token());
    co_await ShowPlayTurn(true);
}

Task<> PreparePlayCardFrameCommand::Show() {
    // The finished play is shown to its end before the next turn opens.
    if (auto play = Model()->GetEventInfo<IM_PlayCardFinishedEvent>(IMEventType::playCardFinished))
        co_await Play<PlayCardFinishedShowCommand>(play);
    co_await ShowPlayTurn(false);
}

Task<> PropUsedFrameCommand::Show() {
    // The reply disarms it too, but may come later. The next tap must not use another.
    if (std::ranges::count(Model()->CurrentUsePropStateCache, true)) Model()->ResetPropUseState();
    co_await ShowPropUsed();
    co_await ShowWaves(Info().userId);
    // Mask and flag stay until the last wave has been shown, so the prop counts as in use for the
    // whole of its effect.
    FightManager::ShowGameMask(false, FightManager::UsePropMask);
    Model()->IsUsingProp = false;
    co_await ResetPlayCardTime();
}

Task<> PropUsedFrameCommand::ShowPropUsed() {
    // The countdown rests during the effect; ResetPlayCardTime shows the turn again afterwards.
    FightScreens::Seats()->StopTimer();
    if (auto swap = Model()->GetEventInfo<IM_SwapCardUsedEvent>(IMEventType::swapCardUsed))
        co_await Play<SwapCardUsedShowCommand>(swap, Info().userId);
    // Both kinds carry the same event type and share one show command, which is also given the
    // prop from the record.
    for (auto kind : {IMEventType::hammerUsed, IMEventType::eraserUsed}) {
        if (auto used = Model()->GetEventInfo<IM_EraserUsedEvent>(kind))
            co_await Play<EraserUsedShowCommand>(used, Info().userId, Info().prop);
    }
}

Task<> PropUsedFrameCommand::ResetPlayCardTime() {
    auto turn = Model()->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    // Without a play turn in this frame, no turn is shown again and no deadline is set.
    if (!turn) co_return;
    if (Model()->GetEventInfo(IMEventType::swapCardUsed)) FightScreens::Seats()->ResetGameCardDragState();
    co_await Play<PreparePlayCardShowCommand>(turn, false, true);
    SetDeadline(turn->endTime);
}

} // namespace Zorvik
