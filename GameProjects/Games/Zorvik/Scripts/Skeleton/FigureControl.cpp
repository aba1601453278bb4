/*
 * Passes alpha, colour, fades and the stop on to the skeleton, each after Init. The first
 * successful Init binds the skeleton and calls the subclass's OnInit; later ones only check that
 * the skeleton is there.
 */
#include "Zorvik/Scripts/Skeleton/FigureControl.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "foundation/Log.h"

namespace Zorvik {

bool FigureControl::Init() {
    if (!_skeleton) {
        Log::Error(this, "_skeleton is null!");
        return false;
    }
    // The flag is set before OnInit runs, so a call from there that comes back to Init does not
    // start it again.
    if (std::exchange(_isInit, true)) return true;
    _skeleton->InitComponent();
    OnInit();
    return true;
}

void FigureControl::OnDisable() {
    // A figure that is being destroyed has lost its skeleton already.
    if (_skeleton) StopAnimate();
}

void FigureControl::StopAnimate() {
    if (Init()) _skeleton->ClearAnimation();
}

void FigureControl::SetAlpha(float alpha) {
    if (Init()) _skeleton->SetAlpha(alpha);
}

void FigureControl::SetColor(Color color) {
    if (Init()) _skeleton->SetColor(color);
}

Tween FigureControl::DoFade(float targetAlpha, double duration, Ease ease) {
    if (!Init()) return {};
    _skeleton->GetOrAdd<CanvasGroup>()->SetIgnoreParentGroups(true);
    return _skeleton->DoFade(targetAlpha, duration, ease);
}

} // namespace Zorvik
