/*
 * Writes layout texts into fields whose types are known only at run time. A Value pairs a raw
 * address with its ValueType; At follows a path from a record to the target, and Fill writes
 * there, from plain text through Read or from a nested element through FillElement. Both recurse
 * until they reach simple kinds. Readers throw on bad input, and FillRecord catches that for each
 * member, so one error does not stop the rest. References are resolved by searching outwards from
 * the Filler's object.
 */
#include "engine/assets/layouts/Values.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/scene/Transform.h"
#include <algorithm>

namespace Engine::Layouts {

using Kind = ValueType::Kind;

namespace {

// Item grows a list up to the index asked for, so without this cap a mistyped path could create a
// huge list. The cap itself is allowed.
constexpr int HighestIndex = 1000;
// Lengths are later counted in pixels and cells, which must fit an int.
constexpr double LargestReal = 1e7;

bool IsNone(std::string_view text) { return text.empty() || text == "none"; }

double ReadReal(std::string_view text) {
    auto number = ParseDouble(text);
    if (!number) throw Error(Format("'{}' is no number", text));
    // Put as a negated comparison because NaN compares false with everything; it is refused here
    // together with infinities.
    if (!(std::abs(*number) <= LargestReal)) throw Error(Format("{} is out of range", text));
    return *number;
}

void ReadWhole(Value value, std::string_view text) {
    auto number = ParseInt64(text);
    if (!number) throw Error(Format("'{}' is no whole number", text));
    if (!WriteInteger(*value.type, value.data, *number)) throw Error(Format("{} is out of range", text));
}

void ReadEnum(Value value, std::string_view text) {
    // A number is stored as it is, without a look at the member names.
    if (!value.type->names || ParseInt64(text)) return ReadWhole(value, text);
    std::vector<std::string> names;
    for (auto& member : value.type->names->Members()) {
        if (SamePlainName(member.name, text)) return void(WriteInteger(*value.type, value.data, member.value));
        names.emplace_back(member.name);
    }
    throw Error(Format("'{}' is not one of {}", text, Join(names, ", ")));
}

// Between commas; where no item can have a space in it, between spaces too.
std::vector<std::string> SplitItems(std::string_view text, Kind kind) {
    if (Trim(text).empty()) return {};
    // Integers "1 2 3" give three items. Texts "a b, c" give "a b" and "c", and a colour such as
    // "ink 72%" stays one item, because its kind is Record.
    if (kind != Kind::Text && kind != Kind::Record && kind != Kind::List && !text.contains(','))
        return SplitWords(text);
    auto items = Split(text, ',');
    for (auto& item : items) item = std::string(Trim(item));
    return items;
}

void CollectMatches(Ref<SceneObject> object, const std::string& path, std::vector<Ref<SceneObject>>& matches) {
    if (auto found = object->Find(path)) {
        matches.push_back(found);
        // Find answers with one object, so namesakes beside it are added here; otherwise FindNear
        // could not tell that the path is ambiguous.
        for (auto& sibling : found->Parent()->Children())
            if (sibling != found && sibling->Name() == found->Name()) matches.push_back(sibling);
    }
    for (auto& child : object->Children()) CollectMatches(child, path, matches);
}

// Looks below the object, then below each of its ancestors.
Ref<SceneObject> FindNear(Ref<SceneObject> object, const std::string& path) {
    if (path == ".") return object;
    if (path == ".." && object->Parent()) return object->Parent();
    // The first round searches below the object itself, and each later one takes in a wider part
    // of the scene. The nearest level with a match decides: two matches there throw, even if the
    // path would be unique elsewhere. An object's own name is compared after what lies below it.
    for (auto around = object; around; around = around->Parent()) {
        std::vector<Ref<SceneObject>> matches;
        CollectMatches(around, path, matches);
        if (matches.size() > 1) throw Error(Format("more than one object is named '{}'", path));
        if (!matches.empty()) return matches[0];
        if (around->Name() == path) return around;
    }
    throw Error(Format("there is no object '{}'", path));
}

} // namespace

bool ReadBool(std::string_view text) {
    if (text == "yes" || text == "true") return true;
    if (text == "no" || text == "false") return false;
    throw Error(Format("'{}' is neither yes nor no", text));
}

// The result has one of the allowed sizes, so callers may index up to the count they asked for
// without a further check.
std::vector<float> ReadNumbers(std::string_view text, std::initializer_list<size_t> counts) {
    std::vector<float> numbers;
    for (auto& word : SplitWords(text)) numbers.push_back(ReadReal(word));
    if (std::ranges::find(counts, numbers.size()) != counts.end()) return numbers;
    std::vector<std::string> allowed;
    for (size_t count : counts) allowed.push_back(std::to_string(count));
    throw Error(Format("'{}' is not {} number(s)", text, Join(allowed, " or ")));
}

Margins ReadMargins(std::string_view text) {
    // The remainder repeats short forms: "8 4" gives 8, 4, 8, 4, and a single number fills the
    // four sides.
    auto n = ReadNumbers(text, {1, 2, 4});
    return {n[0], n[1 % n.size()], n[2 % n.size()], n[3 % n.size()]};
}

// The cast gives the start of the complete object, even where Shared is a base at another offset,
// so `type` has to describe the object's real class.
Value Value::Of(Shared& object, const TypeInfo& type) { return {dynamic_cast<void*>(&object), type.record}; }

std::optional<Value> Value::FirstField(std::string_view path) const {
    if (type && type->kind == Kind::Optional) return Item(0).FirstField(path);
    if (!type || type->kind != Kind::Record) return {};
    // Cuts "Seats[1].Name" down to "Seats"; indexes and further steps are left to At.
    auto name = path.substr(0, path.find_first_of(".["));
    for (auto& field : type->fields(data))
        if (SamePlainName(field.name.member, name) || SamePlainName(field.name.key, name))
            return Value{field.In(data), field.type};
    return {};
}

// For "Seats[1].Name" the first step finds `Seats`, cuts off the piece "1]" and moves to item 1,
// adding items if the list is shorter; the second step finds `Name` inside that item. Several
// brackets in one step lead through nested lists.
Value Value::At(std::string_view path) const {
    Value value = *this;
    for (auto& step : Split(path, '.')) {
        auto field = value.FirstField(step);
        if (!field) throw Error(Format("there is no field '{}'", step));
        value = *field;
        auto pieces = Split(step, '[');
        for (auto& piece : std::span(pieces).subspan(1)) {
            auto index = piece.ends_with(']') ? ParseInt(piece.substr(0, piece.size() - 1)) : std::nullopt;
            if (value.type->kind != Kind::List || !index || *index < 0 || *index > HighestIndex)
                throw Error(Format("'{}' is no item of a list", step));
            value = value.Item(*index);
        }
    }
    return value;
}

Value Value::Item(size_t index) const {
    // A size other than zero marks a list that cannot grow.
    if (type->size && index >= type->size) throw Error(Format("the list holds only {} items", type->size));
    while (type->count(data) < index) type->at(data, type->count(data));
    // Relies on at() adding an item when asked for the one just past the end. For index 2 of an
    // empty list the loop asks for 0 and 1, and this line for 2.
    return {type->at(data, index), &type->element()};
}

// The order decides between several candidates: the object, then its components as they are
// stored, then the transform.
Shared* TargetOn(SceneObject& object, const ValueType& reference) {
    if (DerivesFrom(typeid(SceneObject), *reference.native)) return &object;
    for (auto& component : object.RawComponents())
        if (DerivesFrom(typeid(*component), *reference.native)) return component.get();
    return DerivesFrom(typeid(Transform), *reference.native) ? &object.RawTransform() : nullptr;
}

void Filler::Fill(Value value, const Setting& setting) {
    setting.isElement ? FillElement(value, setting) : Read(value, setting.value);
}

void Filler::FillRecord(Value record, const std::vector<Setting>& members) {
    // Counts are kept by address for one record at a time. Members of a nested record start
    // afresh, and the outer counts come back afterwards; without that, the next element of an
    // outer list would clear the items already filled.
    auto outer = std::exchange(_itemsGiven, {});
    for (auto& member : members) _scope.Try(member.place, [&] { Fill(record.At(member.name), member); });
    _itemsGiven = outer;
}

void Filler::FillElement(Value value, const Setting& element) {
    // A copy, because the key of a map entry is taken out below.
    auto members = element.members;
    auto kind = value.type->kind;
    // The elements replace the items that the class has put there.
    if ((kind == Kind::List || kind == Kind::Map) && _itemsGiven.emplace(value.data, 0).second)
        value.type->clear(value.data);
    // The count rises before the element is read, so an element with an error still takes up its
    // place.
    if (kind == Kind::List) value = value.Item(_itemsGiven[value.data]++);
    if (kind == Kind::Map) {
        auto key = std::ranges::find(members, "key", &Setting::name);
        if (key == members.end()) throw Error("the attribute 'key' is missing");
        value = Insert(value, key->value);
        // Left in, the key would be looked up as a field of the entry.
        members.erase(key);
    }
    // A lone `value` stands for the whole item, as in a list of numbers, unless the item has a
    // field of that name.
    if (members.size() == 1 && members[0].name == "value" && !value.FirstField("value"))
        return Read(value, members[0].value);
    FillRecord(value, members);
}

// The map's type supplies the storage for the key and calls back to have it filled, so keys are
// read by the same rules as other values.
Value Filler::Insert(Value map, std::string_view key) {
    auto fillKey = [&](void* data) { Read({data, &map.type->key()}, key); };
    return {map.type->insert(map.data, fillKey), &map.type->element()};
}

void Filler::Read(Value value, std::string_view text) {
    switch (value.type->kind) {
    case Kind::Bool: *static_cast<bool*>(value.data) = ReadBool(text); break;
    case Kind::Integer: ReadWhole(value, text); break;
    case Kind::Real:
        // The stored size tells a float from a double; writing the wrong one would spoil the field
        // or its neighbour.
        if (value.type->size == sizeof(float))
            *static_cast<float*>(value.data) = ReadReal(text);
        else
            *static_cast<double*>(value.data) = ReadReal(text);
        break;
    case Kind::Text: *static_cast<std::string*>(value.data) = text; break;
    case Kind::Enum: ReadEnum(value, text); break;
    case Kind::Json: *static_cast<Json*>(value.data) = Json::Parse(text); break;
    case Kind::Record: ReadRecord(value, text); break;
    case Kind::List: ReadList(value, text); break;
    case Kind::Map: throw Error("a map takes an element with a 'key' for each entry");
    // "none" empties the optional before its inner type is considered, so an optional text cannot
    // hold that word from here.
    case Kind::Optional: IsNone(text) ? value.type->clear(value.data) : Read(value.Item(0), text); break;
    case Kind::Asset: ReadAsset(value, std::string(text)); break;
    case Kind::Reference: ReadReference(value, std::string(text)); break;
    }
}

void Filler::ReadRecord(Value record, std::string_view text) {
    auto& native = *record.type->native;
    // Colours and margins have notations of their own, so they must be caught before the words are
    // matched to fields.
    if (native == typeid(Color)) return void(*static_cast<Color*>(record.data) = _scope.FindColor(text));
    if (native == typeid(Margins)) return void(*static_cast<Margins*>(record.data) = ReadMargins(text));

    auto fields = record.type->fields(record.data);
    auto words = SplitWords(text);
    bool isVector = native == typeid(Vec2) || native == typeid(Vec3) || native == typeid(Vec4);
    // A single number counts for the whole vector: "2" in a Vec3 becomes 2, 2, 2.
    if (isVector && words.size() == 1) words.assign(fields.size(), std::string(words[0]));
    if (words.empty() || words.size() > fields.size())
        throw Error(Format("'{}' is not the {} values of a {}", text, fields.size(), TypeName(native)));
    // Words go to the fields in their listed order. With fewer words than fields, the remaining
    // fields keep their values.
    for (size_t i = 0; i < words.size(); ++i) Read({fields[i].In(record.data), fields[i].type}, words[i]);
}

void Filler::ReadList(Value list, std::string_view text) {
    // The text replaces the old items, so an empty text leaves the list empty. If a later item is
    // bad, those before it are already written.
    list.type->clear(list.data);
    size_t index = 0;
    for (auto& item : SplitItems(text, list.type->element().kind)) Read(list.Item(index++), item);
}

void Filler::ReadAsset(Value pointer, const std::string& address) {
    auto asset = IsNone(address) ? nullptr : _scope.FindAsset(address, *pointer.type->native);
    if (!pointer.type->point(pointer.data, asset.get()))
        throw Error(Format("'{}' is no {}", address, TypeName(*pointer.type->native)));
}

void Filler::ReadReference(Value reference, const std::string& path) {
    // "none" skips the search, so a reference can be emptied without an object to search from.
    Shared* target = IsNone(path) ? nullptr : TargetOn(*FindNear(_object, path), *reference.type);
    if (!target && !IsNone(path))
        throw Error(Format("the object '{}' has no {}", path, TypeName(*reference.type->native)));
    reference.type->point(reference.data, target);
}

} // namespace Engine::Layouts
