/*
 * Turns a layout's node tree into a Template. Builder goes over the tree in three passes: Make
 * creates objects and components, Fill sets fields and position, and BindNearest points fields of
 * surrounding components at the objects. The passes share the list _made, which keeps parents
 * before their children. Steps run through the scope's Try with their place in the source, so that
 * one mistake need not hide the next.
 */
#include "engine/assets/layouts/BuildLayout.h"
#include "engine/assets/layouts/Position.h"
#include "engine/assets/layouts/Values.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"

namespace Engine::Layouts {

using Kind = ValueType::Kind;

namespace {

// The rest of "Class.path" for a component of that class; the path itself if it names no class.
std::string_view WithoutClass(std::string_view path, const Component& component) {
    auto& name = component.Type().Name();
    // The dot must follow at once: for an Image, "Image.color" becomes "color", while
    // "ImageFrame.color" stays whole.
    bool qualified = path.starts_with(name) && path.substr(name.size()).starts_with('.');
    return qualified ? path.substr(name.size() + 1) : path;
}

Value FieldsOf(Component& component) { return Value::Of(component, component.Type()); }

// In the order in which the layout names them.
std::vector<Component*> ComponentsOf(SceneObject& object) {
    std::vector<Component*> components;
    // The transform is left out, because positions are set through Position and not by field
    // names.
    for (auto& component : object.RawComponents())
        if (component.get() != &object.RawTransform()) components.push_back(component.get());
    return components;
}

Vec2 NaturalSize(const SceneObject& object) {
    auto image = object.Get<Image>();
    // Zero without an image or a sprite.
    return image && image->GetSprite() ? image->GetSprite()->Size() : Vec2{};
}

const ValueType* ReferenceIn(const ValueType& type) {
    // Looks through lists of lists too, down to the innermost element.
    if (type.kind == Kind::List) return ReferenceIn(type.element());
    return type.kind == Kind::Reference ? &type : nullptr;
}

// A field takes one binding, a list one after another.
void Bind(Value field, SceneObject& object, std::string_view path) {
    if (field.type->kind == Kind::List && field.type->element().kind == Kind::Reference) {
        // The first item that points at nothing takes the binding: with items 0 and 1 bound, it is
        // item 2.
        size_t index = 0;
        while (field.type->element().target(field.Item(index).data)) ++index;
        field = field.Item(index);
    }
    if (field.type->kind != Kind::Reference) throw Error(Format("the field '{}' takes no object", path));
    // A second binding is refused rather than replacing the first without notice.
    if (field.type->target(field.data))
        throw Error(Format("the field '{0}' is bound already; write 'Class.{0}' for one further out", path));
    auto* target = TargetOn(object, *field.type);
    if (!target) throw Error(Format("the field '{}' needs a {}", path, TypeName(*field.type->native)));
    field.type->point(field.data, target);
}

// First makes all objects, so that a reference can lead to one that comes later.
class Builder {
public:
    Builder(Scope& scope, Role role) : _scope(scope), _role(role) {}

    void Build(const Node& root, Ref<SceneObject> object) {
        Make(root, object);
        // Settings of all objects come before the first binding. Bindings then follow the order of
        // the layout, which decides the order of the items in a bound list.
        for (auto& [node, made] : _made) Fill(*node, made);
        for (auto& [node, made] : _made)
            for (auto& binding : node->bindings) _scope.Try(binding.place, [&] { BindNearest(binding, *made); });
    }

private:
    void Make(const Node& node, Ref<SceneObject> object) {
        _made.emplace_back(&node, object);
        // Each class has a Try of its own, so an unknown one is reported at its place and the
        // others are still added.
        for (auto& mention : node.classes) {
            _scope.Try(mention.place, [&] {
                auto& type = _scope.FindClass(mention.name);
                if (!type.DerivesFrom<Component>()) throw Error(Format("'{}' is no component", mention.name));
                object->Add(type);
            });
        }
        for (auto& child : node.children)
            if (!child.isSlot) Make(child, SceneObject::Create(child.Name(), object));
    }

    void Fill(const Node& node, Ref<SceneObject> object) {
        Position position;
        Filler filler(_scope, object);
        // The fields of a class that is missing would only repeat its error.
        bool complete = ComponentsOf(*object).size() >= node.classes.size();
        // A name is tried as "active", then as a part of the position, then as a component's
        // field. So a component field that shares a name with a position setting needs its class
        // in front, or to be written as an element.
        for (auto& setting : node.settings) {
            _scope.Try(setting.place, [&] {
                if (setting.name == "active") return object->SetActive(ReadBool(setting.value));
                if (!setting.isElement && position.Take(setting.name, setting.value)) return;
                if (!FillComponent(*object, setting, filler) && complete)
                    throw Error(Format("{} has no field '{}'", ClassNames(node), setting.name));
            });
        }
        // The result is dropped; the call is made for the error it may raise, which is then
        // reported at the node. A part is spared this, as it is not yet whole.
        if (auto button = object->Get<Button>(); button && !button->OnClick.empty() && _role == Role::Whole)
            _scope.Try(node.place, [&] { button->BoundOperation(); });
        // Comes after the settings, because the natural size depends on the sprite that they may
        // have set.
        position.ApplyTo(object->RawTransform(), NaturalSize(*object));
    }

    static bool FillComponent(SceneObject& object, const Setting& setting, Filler& filler) {
        // The first component that has the field takes the setting. A bare "enabled" therefore
        // goes to the first component of the object; with Button and Image, "Image.enabled"
        // reaches the second.
        for (auto* component : ComponentsOf(object)) {
            auto path = WithoutClass(setting.name, *component);
            if (path == "enabled")
                component->SetEnabled(ReadBool(setting.value));
            else if (FieldsOf(*component).FirstField(path))
                filler.Fill(FieldsOf(*component).At(path), setting);
            else
                continue;
            return true;
        }
        return false;
    }

    static std::string ClassNames(const Node& node) {
        std::vector<std::string> names;
        for (auto& mention : node.classes) names.push_back(mention.name);
        // For example "Button with Image".
        return names.empty() ? "Object" : Join(names, " with ");
    }

    void BindNearest(const Mention& binding, SceneObject& object) const {
        std::string misfit;
        // Walks outwards from the object, or from its parent when the binding is meant for
        // outside, and stops at the first field that fits.
        for (auto* around = binding.fromOutside ? object.RawParent() : &object; around; around = around->RawParent()) {
            for (auto* holder : ComponentsOf(*around)) {
                auto path = WithoutClass(binding.name, *holder);
                auto field = FieldsOf(*holder).FirstField(path);
                if (!field) continue;
                // A path into a field, such as "rows[2]" or "style.icon", is bound at the first
                // component that knows it. If it does not fit there, that is an error and the
                // search does not go on.
                if (path.find_first_of(".[") != path.npos) return Bind(FieldsOf(*holder).At(path), object, path);

                auto* reference = ReferenceIn(*field->type);
                if (!reference) continue;
                auto* target = TargetOn(object, *reference);
                // A component is not bound to its own field; the search then goes on further out.
                // A field that finds no target on the object is passed over too, but its type is
                // remembered for the message.
                if (target && target != holder) return Bind(*field, object, path);
                if (!target) misfit = TypeName(*reference->native);
            }
        }
        // The component with the field may be around the place where the part is put, so finding
        // none is no error here.
        if (_role == Role::Part) return;
        if (!misfit.empty()) throw Error(Format("the field '{}' needs a {}", binding.name, misfit));
        throw Error(Format("no component around this object has a field '{}'", binding.name));
    }

    Scope& _scope;
    Role _role;
    std::vector<std::pair<const Node*, Ref<SceneObject>>> _made;
};

} // namespace

Held<Template> BuildLayout(const std::string& name, const Source& source, Scope& scope, Role role) {
    auto root = ReadLayout(source, scope);
    if (!root) return nullptr;
    // "Prefab/ToastView" gives "ToastView". Without a slash rfind answers npos, and npos + 1 is 0,
    // so the whole name stays.
    auto layout = std::make_shared<Template>(name.substr(name.rfind('/') + 1));
    Builder(scope, role).Build(*root, layout->Root());
    return layout;
}

} // namespace Engine::Layouts
