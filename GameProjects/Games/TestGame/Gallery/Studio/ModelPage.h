#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/scene/Template.h"
#include "engine/ui/graphics/CameraImage.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "engine/ui/input/PointerHandler.h"
#include "engine/ui/text/Text.h"

namespace TestGame {

// A model that a drag turns. A tap makes the part under the finger glow, and names it.
class ModelPage : public Component, public IDragHandler, public IClickHandler {
public:
    Held<Template> Model;
    // Where the model stands.
    Ref<Transform> Stand;
    Ref<CameraImage> Picture;
    Ref<ParticleSystem> Sparks;
    Ref<Text> PartName;
    FIELDS(Model, Stand, Picture, Sparks, PartName)

private:
    void Awake() override { Model->Instantiate(Stand->Owner()); }
    void OnDrag(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
};

} // namespace TestGame
