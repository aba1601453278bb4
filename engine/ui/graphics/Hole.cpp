/*
 * Keeps a list of the enabled holes, from which a graphic's holes are looked up by comparing what
 * each is cut from.
 */
#include "engine/ui/graphics/Hole.h"
#include "engine/ui/graphics/CanvasLayers.h"

namespace Engine {

namespace {

std::vector<Hole*>& EnabledHoles() {
    // Never freed, so that a hole disabled during shutdown still finds the list.
    static auto& holes = *new std::vector<Hole*>;
    return holes;
}

} // namespace

const std::vector<Hole*>& Hole::AllEnabled() { return EnabledHoles(); }

std::vector<Hole*> Hole::In(const Graphic& graphic) {
    std::vector<Hole*> holes;
    for (auto* hole : EnabledHoles())
        if (!hole->IsDestroyed() && hole->CutFrom().Get() == &graphic) holes.push_back(hole);
    return holes;
}

Ref<Graphic> Hole::CutFrom() const {
    if (_cutFrom) return _cutFrom;
    // The search starts at the parent because the hole is itself a graphic.
    auto parent = Owner()->Parent();
    return parent ? parent->GetInParents<Graphic>() : nullptr;
}

void Hole::SetCutFrom(Ref<Graphic> graphic) {
    _cutFrom = graphic;
    CanvasLayers::OrderChanged();
}

void Hole::OnEnable() {
    Image::OnEnable();
    EnabledHoles().push_back(this);
}

void Hole::OnDisable() {
    Image::OnDisable();
    std::erase(EnabledHoles(), this);
}

} // namespace Engine
