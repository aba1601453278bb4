#pragma once
#include "engine/assets/layouts/Node.h"
#include "engine/core/Geometry.h"
#include "engine/scene/SceneObject.h"
#include <map>

// From the texts of a layout to the values of fields. What does not fit raises an Error.
namespace Engine::Layouts {

bool ReadBool(std::string_view text);
// As many as one of the counts says.
std::vector<float> ReadNumbers(std::string_view text, std::initializer_list<size_t> counts);
// "all", "sides top-and-bottom" or "left top right bottom".
Margins ReadMargins(std::string_view text);

// A field, or something inside one.
struct Value {
    void* data = nullptr;
    const ValueType* type = nullptr;

    // A component or an asset, as the record of its fields; without a type if it lists none.
    static Value Of(Shared& object, const TypeInfo& type);
    // The field that a path such as "Seats[1].Name" begins with.
    std::optional<Value> FirstField(std::string_view path) const;
    // What the whole path leads to. Lists grow to the index that it names.
    Value At(std::string_view path) const;
    Value Item(size_t index) const;
};

// The object itself or the component of it that a reference of this type can point at; null when there is none.
Shared* TargetOn(SceneObject& object, const ValueType& reference);

// Fills the fields that belong to one object.
class Filler {
public:
    // References are looked for around the object; an asset has none.
    Filler(Scope& scope, Ref<SceneObject> object) : _scope(scope), _object(object) {}

    void Fill(Value value, const Setting& setting);
    // Reports each member's error at its own line.
    void FillRecord(Value record, const std::vector<Setting>& members);

private:
    void FillElement(Value value, const Setting& element);
    void Read(Value value, std::string_view text);
    void ReadRecord(Value record, std::string_view text);
    void ReadList(Value list, std::string_view text);
    void ReadAsset(Value pointer, const std::string& address);
    void ReadReference(Value reference, const std::string& path);
    Value Insert(Value map, std::string_view key);

    Scope& _scope;
    Ref<SceneObject> _object;
    // For each list that is written as elements, how many have come.
    std::map<void*, size_t> _itemsGiven;
};

} // namespace Engine::Layouts
