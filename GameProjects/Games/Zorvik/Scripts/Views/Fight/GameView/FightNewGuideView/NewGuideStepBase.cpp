/*
 * Turns a step's layout data into calls on the overlay, and moves the script on by a timer where a
 * step asks for one.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/NewGuideStepBase.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "engine/tasks/Timer.h"

namespace Zorvik {

void NewGuideStepBase::ShowGuide(FightNewGuideMediator& overlay, bool isShow) {
    // A timer left from an earlier showing would otherwise advance the script during this one.
    _closeTimer.Dispose();
    // Hiding takes back the overlay's parts but leaves this object active.
    if (isShow) Owner()->SetActive(true);
    overlay.ShowMask(isShow, isShow && IsDimmed);
    overlay.ShowNexGuideBtn(isShow && HasNext);
    if (FingerParent) overlay.ShowFinger(isShow, FingerParent);
    if (isShow && GuideTipParent)
        Forget(overlay.ShowGuideTip(GuideTipParent, Game::Text(TipKey)));
    else
        overlay.HideGuideTip();
}

void NewGuideStepBase::PauseTime(bool isPause) { FightNewGuideManager::Ins()->SetPause(isPause); }

void NewGuideStepBase::TimerClose(float seconds) {
    _closeTimer = Timer::After(seconds, [] { FightNewGuideManager::Ins()->NextStep(); });
}

} // namespace Zorvik
