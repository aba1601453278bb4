/*
 * Plays the frost animation from the prop's start point, then freezes the game and reports the use
 * as finished. The finish callbacks travel with the animation instead of staying in the action.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/FrozenAction.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsView.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/PropTip.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"

namespace Quillmarsh {

void FrozenAction::OnRun(Vec3 start, const std::vector<Vec3>&) {
    // Stop drops nothing here, so each use takes its callbacks along: one that is cut off leaves none to the next.
    stopAct.clear();
    // The exchange empties finishAct at once, so callbacks added for a later use do not mix with
    // these. The level's token is taken now, at the start: if that level is cancelled before the
    // frost arrives, neither the freeze nor the callbacks run.
    EffectLayer()->FrozenTargetEffect->PlayFrozenPropAnimation(
        start, [callbacks = std::exchange(finishAct, {}), level = LyricsFightController::Instance()->LevelToken()] {
            if (level.IsCancelled()) return;
            LyricsFightManager::Instance()->FrozenEvent();
            for (auto& callback : callbacks) callback(ItemTypeEnum::Frozen);
        });
}

void FrozenAction::Hide() { EffectLayer()->FrozenTargetEffect->StopFrozenPropAnimation(); }

// Reads the game's clock state, not the progress of the animation.
bool FrozenAction::IsAtWork() const { return LyricsFightManager::Instance()->GameTimeData.isFrozen; }

Task<> FrozenAction::Explain(CancellationToken token) {
    auto clock = LevelView()->TopPanel->CountDownUI;
    return ShowPropTip({.TipWorldPos = clock->IconImage->GetTransform()->Position() + Vec3{0.5f, -0.5f, 0},
                        .Tip = Game::Text(LanguageKey::FrostDoes),
                        .ShowTipCorner = EShowTipCorner::TopRight},
                       clock->GetTransform(), token);
}

} // namespace Quillmarsh
