#include "foundation/UI/CanvasScalerAutoMatch.h"
#include "engine/render/Screen.h"

namespace AOT {

void CanvasScalerAutoMatch::Awake() {
    UpdateMatch();
    // Not in Update, so that all who follow the screen's size there see the new match.
    Keep(Screen::Changed().Subscribe([this] {
        if (ActiveAndEnabled()) UpdateMatch();
    }));
}

void CanvasScalerAutoMatch::UpdateMatch() {
    auto scaler = GetCanvasScaler();
    if (!scaler || scaler->MatchMode() != ScreenMatchMode::MatchWidthOrHeight) return;
    Vec2 screen = Screen::Size(), reference = scaler->ReferenceResolution();
    scaler->SetMatchWidthOrHeight(screen.x / reference.x > screen.y / reference.y ? 1 : 0);
}

} // namespace AOT
