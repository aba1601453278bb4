/*
 * Turns the model with a drag, and on a tap casts a ray through the picture to name the part it
 * hits, make it glow and throw sparks there.
 */
#include "TestGame/Gallery/Studio/ModelPage.h"
#include "engine/motion/Tweens.h"
#include "engine/render/meshes/MeshCollider.h"
#include "engine/render/meshes/MeshRenderer.h"

namespace TestGame {
namespace {

constexpr float DegreesPerUnit = 0.45f;
constexpr Color Glow{0.6, 0.55, 0.4}, NoGlow{0, 0, 0};

void Flash(Ref<MeshRenderer> part) {
    auto material = part->OwnMaterial();
    material->SetKeyword("_EMISSION", true);
    // An earlier glow on this part is stopped, or two tweens would set its colour at once.
    Tweens::Kill(part);
    Tweens::Value(part, Glow, NoGlow, 0.9, [material](Color now) {
        material->SetColor("_EmissionColor", now);
    }).SetEase(Ease::InQuad);
}

} // namespace

void ModelPage::OnDrag(const PointerEvent& event) {
    // Dividing by the pixels per unit makes the turn the same on any screen: 100 units to the
    // right give -45 degrees.
    float turn = -event.delta.x / Picture->PixelsPerUnit() * DegreesPerUnit;
    Stand->SetLocalEulerAngles(Stand->LocalEulerAngles() + Vec3{0, turn, 0});
}

void ModelPage::OnPointerClick(const PointerEvent& event) {
    auto ray = Picture->RayThrough(event.position);
    // A tap outside the picture has no ray, and the release after a drag is no tap.
    auto hit = ray && !event.dragging ? MeshCollider::Pick(*ray) : std::nullopt;
    if (!hit) return;
    PartName->SetText(hit->collider->Owner()->Name());
    Flash(hit->collider->Get<MeshRenderer>());
    Sparks->GetTransform()->SetAnchoredPosition(event.PositionIn(*GetTransform()).value_or(Vec2{}));
    Sparks->Play();
}

} // namespace TestGame
