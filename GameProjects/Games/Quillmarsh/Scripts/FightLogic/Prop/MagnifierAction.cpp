/*
 * Flies a magnifier icon from the prop's key to a point on the effect layer, circles it there for
 * a second, then drops it on the target and marks the tile of the current sentence's first word.
 * Control passes from OnRun to the arrival callback and on to the sequence, whose end finishes the
 * run. The target point is fixed at the start, but the tile to mark is looked up again at the
 * moment of marking.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/MagnifierAction.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsView.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "kits/touch/InputHelper.h"
#include <cmath>
#include <numbers>

namespace Quillmarsh {

Ref<WordItem> MagnifierAction::FirstTile() {
    return LyricsFightController::Instance()->GetFirstWordOfSentence(
        LyricsFightManager::Instance()->GameViewData.curSentence);
}

void MagnifierAction::OnRun(Vec3 start, const std::vector<Vec3>& positions) {
    if (positions.empty()) return Finish();
    Vec3 center = EffectLayer()->GetTransform()->ToWorld({20, -60, 0});
    FlyIcon(start, center, {},
            [this, target = positions.front()](auto icon) { PlayIconToTargetAnimation(icon, target); });
    PlaySound(ESoundName::ItemMagnifier_5);
}

void MagnifierAction::PlayIconToTargetAnimation(Ref<FlyIconItem> icon, Vec3 target) {
    // The circle takes 0 to 1 s and the move 1.05 to 1.55 s, so the mark falls just as the icon
    // lands. The fade runs from 1.5 to 1.7 s, and with it the sequence ends.
    AddToFlight(Sequence::Create(icon)
                    .Insert(0, PlayLocalRotationAnimation(icon->GetTransform(), 1))
                    .Insert(1.05, Tweens::Move(icon, target, 0.5))
                    .Insert(1.5, Tweens::Fade(icon->CanvasGroup, 0, 0.2))
                    .InsertCallback(1.55, [this] { OnMagnifierTargetAction(); })
                    .OnComplete([this] {
                        PutIconAway();
                        Finish();
                    }));
}

void MagnifierAction::OnMagnifierTargetAction() {
    if (auto tile = FirstTile()) tile->Mark();
}

bool MagnifierAction::IsAtWork() const {
    auto tile = FirstTile();
    return tile && tile->IsMarked();
}

Task<> MagnifierAction::Explain(CancellationToken token) {
    auto masks = LevelView()->GuideMaskPanel;
    auto mask = masks->MagnifierPropMask;
    auto tile = FirstTile();
    // Hung under the mask panel for the length of the tip, and given back to its cell at the end.
    tile->Owner()->SetParent(masks->Owner(), Placement::KeepWorld);
    mask->SetTipTextPosition(tile->GetTransform()->Position());
    mask->Owner()->SetActive(true);
    co_await Wait::Until(InputHelper::IsTouchDown, token);
    co_await mask->Hide(token);
    LevelView()->WordGridStagePanel->GetPointBox(tile->Position().x, tile->Position().y)->ResetWordItem();
}

// Once clockwise round a point to its right.
Tween MagnifierAction::PlayLocalRotationAnimation(Ref<Transform> icon, double seconds) {
    constexpr float Radius = 80, Half = std::numbers::pi_v<float>;
    // At angle pi the offset is (-80, 0), which cancels the shift of the centre, so the circle
    // starts and ends where the icon already is.
    auto place = [icon, center = icon->LocalPosition() + Vec3{Radius, 0, 0}](float angle) {
        icon->SetLocalPosition(center + Vec3{std::cos(angle), std::sin(angle), 0} * Radius);
    };
    return Tweens::Value(icon, Half, -Half, seconds, place).SetEase(Ease::Linear);
}

} // namespace Quillmarsh
