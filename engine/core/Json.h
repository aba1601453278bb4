#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/core/ValueType.h"
#include <variant>

namespace Engine {

class JsonError : public Error {
public:
    using Error::Error;
};

// The text is not JSON. The message has line and column.
class JsonSyntaxError : public JsonError {
public:
    using JsonError::JsonError;
};

// The text is JSON, but does not fit what it is read into. The message has the path: "tasks[2].id".
class JsonMismatchError : public JsonError {
public:
    using JsonError::JsonError;
};

enum class JsonStyle { Compact, Indented };

enum class JsonRules {
    // Keys match exactly, else ignoring case. Unknown keys are ignored; missing and null ones keep the record's
    // default, but null empties an optional. Numbers and texts convert into each other; enums are numbers or names.
    Lenient,
    // Exact keys, each once; every field that is not optional must be there, with the right kind of value.
    Strict,
};

// A JSON value of any kind. Members keep their order, 64-bit integers stay exact, copies are deep.
class Json {
public:
    enum class Kind { Null, Bool, Integer, Real, Text, Array, Object };
    using Array = std::vector<Json>;
    using Object = OrderedMap<std::string, Json>;

    Json();
    Json(std::nullptr_t);
    Json(bool value);
    Json(int value);
    Json(int64_t value);
    Json(uint64_t value);
    Json(double value);
    Json(const char* text);
    Json(std::string text);
    Json(Array items);
    // Json(Json::Object{{"id", 3}, {"name", name}})
    Json(Object members);
    Json(const Json&);
    Json(Json&&) noexcept;
    Json& operator=(Json other) noexcept;
    ~Json();

    // Raises JsonSyntaxError, also for an empty text and for text after the value.
    static Json Parse(std::string_view text);
    static std::optional<Json> TryParse(std::string_view text);
    std::string Write(JsonStyle style = JsonStyle::Compact) const;

    Kind Type() const;
    bool IsNull() const { return Type() == Kind::Null; }
    bool IsText() const { return Type() == Kind::Text; }
    bool IsNumber() const { return Type() == Kind::Integer || Type() == Kind::Real; }
    bool IsArray() const { return Type() == Kind::Array; }
    bool IsObject() const { return Type() == Kind::Object; }

    // The items of an array and the members of an object. Another kind of value raises JsonMismatchError.
    const Array& Items() const;
    const Object& Members() const;

    // The member with exactly this key; a null value when there is none or this is no object.
    const Json& operator[](std::string_view key) const;
    bool Has(std::string_view key) const;
    // The member at the end of a dotted path: "baseInfo.msgSeq".
    const Json& AtPath(std::string_view path) const;

    // Adds or replaces a member, appends an item. A null value becomes an object or an array first.
    Json& Set(std::string key, Json value);
    Json& Append(Json item);
    bool Remove(std::string_view key);

    // A text as it is, null as the empty text, "True" and "False", anything else as compact JSON.
    std::string AsText() const;

    // Between the tree and records, lists, maps, numbers, texts and enums.
    template <class T> T As(JsonRules rules = JsonRules::Lenient) const {
        T value{};
        ReadInto(ValueTypeOf<T>(), &value, rules);
        return value;
    }
    template <class T> static Json From(const T& value) { return From(ValueTypeOf<T>(), &value); }
    void ReadInto(const ValueType& type, void* value, JsonRules rules) const;
    static Json From(const ValueType& type, const void* value);

    bool operator==(const Json& other) const;

private:
    friend struct JsonEmitter;

    // In the order of Kind; the last is only for integers beyond int64_t.
    std::variant<std::monostate, bool, int64_t, double, std::string, Array, Object, uint64_t> _value;
};

void ReadJson(std::string_view text, const ValueType& type, void* value, JsonRules rules);
std::string WriteJson(const ValueType& type, const void* value, JsonStyle style);

// Raises JsonSyntaxError or JsonMismatchError. Read into a std::optional, an empty text and "null" give none.
template <class T> T ReadJson(std::string_view text, JsonRules rules = JsonRules::Lenient) {
    T value{};
    ReadJson(text, ValueTypeOf<T>(), &value, rules);
    return value;
}

// Fields in their declared order, enums as numbers (as keys by name), an empty optional as null.
template <class T> std::string WriteJson(const T& value, JsonStyle style = JsonStyle::Compact) {
    return WriteJson(ValueTypeOf<T>(), &value, style);
}

} // namespace Engine
