/*
 * Deep-copies a tree of objects in two passes. CopyTree builds the objects and components, fills
 * their listed fields and records which copy stands for which original; Repoint then turns
 * references to originals into references to copies. The second pass needs the finished record,
 * because a field may refer to something copied later. The copy stays loose until Enter puts it
 * into the scene.
 */
#include "engine/scene/Transform.h"
#include <unordered_map>

namespace Engine {

struct SceneObject::Copier {
    std::unordered_map<const Shared*, Shared*> copies;
    std::vector<Component*> components;

    std::shared_ptr<SceneObject> CopyTree(const SceneObject& original) {
        auto copy = MakeLoose(original._name);
        copy->_activeSelf = original._activeSelf;
        copies[&original] = copy.get();
        for (auto& component : original._components) {
            // MakeLoose has already made the copy's transform, so it is filled in place rather
            // than adopted a second time.
            if (component.get() == original._transform)
                CopyFields(*copy->_transform, *component);
            else if (!component->IsDestroyed())
                CopyFields(copy->Adopt(component->Type()), *component);
        }
        for (auto& child : original._children)
            if (!child->IsDestroyed()) CopyTree(*child)->Link(copy.get());
        return copy;
    }

    void CopyFields(Component& copy, const Component& original) {
        copies[&original] = &copy;
        copy.SetEnabled(original.Enabled());
        // Without a record there is nothing to copy or repoint, but the pair is already noted, so
        // references to this component still follow.
        if (!copy.Type().record) return;
        copy.Type().copyFields(dynamic_cast<void*>(&copy), dynamic_cast<const void*>(&original));
        components.push_back(&copy);
    }

    void Repoint(const ValueType& type, void* value) {
        using Kind = ValueType::Kind;
        if (type.kind == Kind::Reference) {
            // A target outside the copied tree is not in the map, so that reference keeps its
            // original target.
            if (auto copy = copies.find(type.target(value)); copy != copies.end()) type.point(value, copy->second);
        } else if (type.kind == Kind::Record) {
            for (auto& field : type.fields(value)) Repoint(*field.type, field.In(value));
        } else if (type.kind == Kind::List || type.kind == Kind::Optional) {
            for (size_t i = 0; i < type.count(value); ++i) Repoint(type.element(), type.at(value, i));
        } else if (type.kind == Kind::Map) {
            type.each(value,
                      [&](const void*, const void* entry) { Repoint(type.element(), const_cast<void*>(entry)); });
        }
    }
};

std::shared_ptr<SceneObject> SceneObject::CopyLoose() const {
    Copier copier;
    auto copy = copier.CopyTree(*this);
    for (auto* component : copier.components) copier.Repoint(*component->Type().record, dynamic_cast<void*>(component));
    return copy;
}

Ref<SceneObject> Instantiate(Ref<SceneObject> original, Ref<SceneObject> parent) {
    auto* above = SceneObject::ParentOrNone(parent);
    auto copy = original->CopyLoose();
    copy->Enter(above);
    return copy.get();
}

Ref<Component> SceneObject::InstantiateComponent(const Component& original, Ref<SceneObject> parent) {
    if (original.IsDestroyed()) ThrowMissing(typeid(original));
    auto* above = ParentOrNone(parent);
    size_t index = 0;
    // Counts only living components, as CopyTree leaves out destroyed ones: in [transform,
    // destroyed, original] the index is 1.
    for (auto& component : original._owner->_components) {
        if (component.get() == &original) break;
        index += !component->IsDestroyed();
    }
    auto copy = original._owner->CopyLoose();
    // Taken before Enter, whose hooks may change the component list.
    Ref<Component> counterpart = copy->_components[index].get();
    copy->Enter(above);
    return counterpart;
}

} // namespace Engine
