/*
 * Turns a control's state into sprites, colours, visibility and a press animation. ShowAll walks
 * down the objects and hands the state to Show, which switches the first three at once but only
 * starts the animation. Update then moves the depth frame by frame, and SetDepth applies it to the
 * transform.
 */
#include "engine/ui/controls/ControlLook.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/graphics/Image.h"

namespace Engine {

namespace {

constexpr float SinkSeconds = 0.06f, RiseSeconds = 0.18f;

float SinkCurve(float t) { return t * (2 - t); }

// Swings a little past its end.
float RiseCurve(float t) {
    constexpr float Overshoot = 1.70158f;
    float left = t - 1;
    // Peaks at about 1.1 before it settles on 1, so a released part rises a tenth of its depth too
    // far and comes back.
    return 1 + left * left * ((Overshoot + 1) * left + Overshoot);
}

bool Holds(ShownWhile condition, ControlState state) {
    switch (condition) {
    case ShownWhile::Always: return true;
    case ShownWhile::Up: return !state.pressed && !state.off;
    case ShownWhile::Selected: return state.selected;
    case ShownWhile::Unselected: return !state.selected;
    case ShownWhile::On: return !state.off;
    case ShownWhile::Off: return state.off;
    }
    return true;
}

} // namespace

void ControlLook::ShowAll(SceneObject& control, ControlState state) {
    for (auto& look : control.GetAll<ControlLook>()) look->Show(state);
    for (auto& child : control.Children())
        if (child && !child->Get<Control>()) ShowAll(*child, state);
}

void ControlLook::Show(ControlState state) {
    // Off goes before selected only if it has a sprite of its own: a control that is both, without
    // an OffSprite, shows the SelectedSprite. Null takes the override away.
    ShowSprite(state.off && OffSprite ? OffSprite : state.selected ? SelectedSprite : nullptr);
    ShowColor(state.off && OffColor ? OffColor : state.selected ? SelectedColor : std::nullopt);
    if (Shown != ShownWhile::Always) Owner()->SetActive(Holds(Shown, state));
    // Comes after the line above, so a part that was just hidden does not start to move. Starting
    // from the present depth lets a release halfway down rise from there without a jump.
    if (ActiveAndEnabled() && std::exchange(_pressed, state.pressed) != state.pressed) {
        _startDepth = _depth;
        _progress = 0;
    }
}

void ControlLook::OnDisable() {
    _pressed = false;
    _progress = 1;
    SetDepth(0);
}

void ControlLook::Update() {
    if (_progress == 1) return;
    _progress = Clamp01(_progress + frame.RealDeltaTime() / (_pressed ? SinkSeconds : RiseSeconds));
    SetDepth(_pressed ? Lerp(_startDepth, 1.f, SinkCurve(_progress)) : _startDepth * (1 - RiseCurve(_progress)));
}

void ControlLook::ShowSprite(const Held<Sprite>& special) {
    if (!SelectedSprite && !OffSprite) return;
    if (auto image = Get<Image>()) image->SetOverrideSprite(special);
}

void ControlLook::ShowColor(std::optional<Color> special) {
    auto graphic = Get<Graphic>();
    if (!graphic || (!special && !_plainColor)) return;
    // Saved only when the first special colour comes, so that going from selected to off does not
    // take the selected colour for the graphic's own.
    if (!_plainColor) _plainColor = graphic->GetColor();
    graphic->SetColor(special ? *special : *std::exchange(_plainColor, std::nullopt));
}

// By differences, so that others may move and scale the part meanwhile.
void ControlLook::SetDepth(float depth) {
    float before = std::exchange(_depth, depth);
    if (depth == before) return;
    auto part = GetTransform();
    // The floor of 0.1 keeps a PressedScale of 0 from causing a division by zero below. With 0.9,
    // sinking in two halves multiplies by 0.95 and then by 0.9 / 0.95, which is 0.9 in all.
    auto scaleAt = [this](float at) { return Lerp(1.f, std::max(PressedScale, 0.1f), at); };
    part->SetAnchoredPosition(part->AnchoredPosition() - Vec2{0, Sink * (depth - before)});
    part->SetLocalScale(part->LocalScale() * (scaleAt(depth) / scaleAt(before)));
}

} // namespace Engine
