/*
 * Flies a broom icon to the first slot of the hidden-word panel, moves it across at a steady speed
 * and marks the slots it passes as swept. OnRun takes down the slots and the current line number,
 * and the landed icon goes to PlayBroomClearAnimation, which queues one move and one callback per
 * sweep point. Those callbacks run PlaySweepAnimation, which shrinks _problemLyricItems as the
 * broom advances. The line number ties the sweep to the line it began on.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/BroomAction.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "kits/touch/InputHelper.h"
#include <algorithm>
#include <cmath>

namespace Quillmarsh {

void BroomAction::OnRun(Vec3 start, const std::vector<Vec3>&) {
    constexpr Vec3 AboveSlot{0, 0.4f, 0};
    _problemLyricItems = LyricsFightController::LevelScreen()->GetProblemLyricItemList();
    _lineNumber = LyricsFightManager::Instance()->GameViewData.CurSentenceIndex;
    auto points = SweepPoints();
    // An empty panel ends the run here, before points.front() is read.
    if (points.empty()) return Finish();
    FlyIcon(start, points.front() + AboveSlot, {},
            [this, points](auto icon) { PlayBroomClearAnimation(icon, points); });
    PlaySound(ESoundName::ItemBroom_7);
}

// The slots of the first row; with a second, half-way down to that.
std::vector<Vec3> BroomAction::SweepPoints() const {
    // The row below is read before resize drops it. With rows at y 1 and 0, the points end up at y
    // 0.5, so one pass serves both rows.
    constexpr size_t Row = LyricsProblemPanel::SlotsInRow;
    std::vector<Vec3> points;
    for (auto& slot : _problemLyricItems) points.push_back(slot->GetTransform()->Position());
    if (points.size() <= Row) return points;
    float secondRow = points[Row].y;
    points.resize(Row);
    for (auto& point : points) point.y = (point.y + secondRow) / 2;
    return points;
}

void BroomAction::PlayBroomClearAnimation(Ref<FlyIconItem> icon, const std::vector<Vec3>& points) {
    // World units a second.
    constexpr float Speed = 5;
    EffectLayer()->ShowBroomEffect(icon->GetTransform());
    // These loops have no end of their own and move the picture inside the icon, while the sweep
    // moves the icon itself, so the motions add up.
    for (auto& stroke : {Tweens::SlideY(icon->BroomImage, 0, 0.267), Tweens::RotateZ(icon->BroomImage, -30, 0.267)})
        AddToFlight(stroke.SetEase(Ease::InOutQuad).SetLoops(Tween::Forever, LoopType::Yoyo));

    auto sweep = Sequence::Create(icon);
    // The points must run in ascending x, or a duration would turn negative. With slots from -2 to
    // 2 spaced by 1, the first move takes no time, each later one 0.2 s, and the run-out goes on
    // to x = 4 in 0.4 s.
    float at = points.front().x, runOut = std::abs(at);
    for (auto& point : points) {
        sweep.Append(Tweens::MoveX(icon, point.x, (point.x - at) / Speed).SetEase(Ease::Linear))
            .AppendCallback([this, x = point.x] { PlaySweepAnimation(x); });
        at = point.x;
    }
    AddToFlight(sweep.Append(Tweens::MoveX(icon, at + runOut, runOut / Speed).SetEase(Ease::Linear))
                    .Append(Tweens::Fade(icon->CanvasGroup, 0, 0.1))
                    .OnComplete([this] {
                        EffectLayer()->ShowBroomEffect(nullptr);
                        PutIconAway();
                        Finish();
                    }));
}

void BroomAction::PlaySweepAnimation(float x) {
    // Rounding must not leave the last slot out.
    constexpr float Slack = 0.01f;
    // Once the line is matched, its slots show the next.
    if (_lineNumber != LyricsFightManager::Instance()->GameViewData.CurSentenceIndex) return;
    // Only x is compared, so slots above one another are swept together. Erasing them means a
    // later callback does not sweep them twice.
    std::erase_if(_problemLyricItems, [x](auto& slot) {
        bool isPassed = slot->GetTransform()->Position().x <= x + Slack;
        if (isPassed) slot->SetSweepState(true);
        return isPassed;
    });
}

void BroomAction::Stop() {
    if (auto effects = EffectLayer()) effects->ShowBroomEffect(nullptr);
    PropActionBase::Stop();
}

// Looks at the slots rather than the animation: true once none is masked, and also for an empty
// list.
bool BroomAction::IsAtWork() const {
    return std::ranges::none_of(LyricsFightController::LevelScreen()->GetProblemLyricItemList(),
                                &ProblemLyricItem::IsMasked);
}

Task<> BroomAction::Explain(CancellationToken token) {
    auto mask = LevelView()->GuideMaskPanel->BroomPropMask;
    mask->Owner()->SetActive(true);
    co_await Wait::Until(InputHelper::IsTouchUp, token);
    co_await mask->Hide(token);
}

} // namespace Quillmarsh
