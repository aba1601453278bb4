#pragma once
#include "engine/core/Color.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

namespace Engine {

struct ControlState {
    bool pressed = false;
    bool selected = false;
    bool off = false;
};

// Up is neither pressed nor off.
ENUM(ShownWhile, Always, Up, Selected, Unselected, On, Off)

// Makes one part of a control follow the control's state: the face of a key sinks, its dash shows only while it is
// up, its label turns grey when it is off, a toggle's tick shows while it is selected. What is left unset stays as it
// is; sprites and colours are those of the graphic on the same object.
class ControlLook : public Component {
public:
    // Reaches the looks on this object and below it, but not those of a control further down.
    static void ShowAll(SceneObject& control, ControlState state);
    void Show(ControlState state);

    // While pressed: how far it moves down, and the factor of its scale.
    float Sink = 0;
    float PressedScale = 1;
    ShownWhile Shown = ShownWhile::Always;
    Held<Sprite> SelectedSprite, OffSprite;
    std::optional<Color> SelectedColor, OffColor;

    FIELDS(Sink, PressedScale, Shown, SelectedSprite, OffSprite, SelectedColor, OffColor, _plainColor)

private:
    void OnDisable() override;
    void Update() override;
    void ShowSprite(const Held<Sprite>& special);
    void ShowColor(std::optional<Color> special);
    void SetDepth(float depth);

    // The graphic's own colour, while a special one stands in for it. A field, for copies made in that state.
    std::optional<Color> _plainColor;
    bool _pressed = false;
    // 0 is up and 1 is down.
    float _depth = 0, _startDepth = 0, _progress = 1;
};

} // namespace Engine
