#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

// A tree of objects outside the scene, in which no hook runs: what a layout becomes, and what copies are made of.
class Template : public Asset {
public:
    explicit Template(std::string name);
    ~Template() override;

    // Build on it with SceneObject::Create and Add.
    Ref<SceneObject> Root() const { return _root.get(); }
    Ref<SceneObject> Instantiate(Ref<SceneObject> parent) const { return Engine::Instantiate(Root(), parent); }

private:
    std::shared_ptr<SceneObject> _root;
};

} // namespace Engine
