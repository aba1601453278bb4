/*
 * Draws the marker's line along a path and takes it away again; a new drawing or a clearing record
 * first stops the one under way.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsView.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void LyricsView::PlayMarkLineDrawAnimation(const MarkPenEvent& pen) {
    StopMarkLineDrawAnimation();
    if (pen.isClear) return;
    std::vector<Vec2> points;
    // The path is converted into the line's own space before it is set as points.
    for (auto& place : pen.path) points.push_back(line->GetTransform()->ToLocal(place).XY());
    line->Owner()->SetActive(true);
    line->SetPoints(std::move(points));
    line->SetProgress(0);
    _markpenTween = Tweens::Value(this, 0.f, 1.f, pen.dura, [this](float share) {
                        line->SetProgress(share);
                    }).SetEase(Ease::Linear);
}

void LyricsView::StopMarkLineDrawAnimation() {
    _markpenTween.Kill();
    line->SetPoints({});
    line->Owner()->SetActive(false);
}

} // namespace Quillmarsh
