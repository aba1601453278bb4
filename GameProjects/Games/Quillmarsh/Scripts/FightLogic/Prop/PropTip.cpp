/*
 * Opens a tutorial tip over the level, waits for a fresh tap and plays the tip's hiding.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/PropTip.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "Quillmarsh/Scripts/Views/Common/TutorialView/TutorialCommands.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"
#include "kits/touch/InputHelper.h"

namespace Quillmarsh {

Task<> ShowPropTip(TutorialMediator::Data tip, Ref<Transform> lifted, CancellationToken token) {
    tip.IsHideHand = tip.IsShowClickContinueTip = tip.IsTipArcOuter = true;
    Game::Command<OpenTutorialCommand>()->Execute(tip, {lifted}, LyricsFightController::LevelScreen());
    // Bound to this scope, so that a cancel during a wait below takes the tip down too.
    Subscription overlay([] { ViewHelper::Remove<TutorialMediator>(); });
    // The tap that has started the prop may be ending in this very frame.
    co_await Attach(Wait::NextFrame(token), token);
    co_await Attach(Wait::Until(InputHelper::IsTouchUp, token), token);
    co_await Game::Command<RemoveTutorialCommand>(token)->Execute({.isPlayHideAnimte = true});
    // The removal is awaited without Attach, so a cancel during it is caught here, before the
    // caller goes on.
    token.ThrowIfCancelled();
}

} // namespace Quillmarsh
