/*
 * Implements the Json tree on top of a variant, while parsing and writing are left to ReadJson and
 * WriteJson. Reading a missing member gives a shared null, so lookups can be chained; changing a
 * value of the wrong kind raises JsonMismatchError.
 */
#include "engine/core/Json.h"
#include "engine/core/Strings.h"

namespace Engine {

ValueType ValueTraits<Json>::Make() { return {.kind = ValueType::Kind::Json, .native = &typeid(Json)}; }

Json::Json() = default;
Json::Json(std::nullptr_t) {}
Json::Json(bool value) : _value(value) {}
Json::Json(int value) : _value(int64_t(value)) {}
Json::Json(int64_t value) : _value(value) {}
Json::Json(uint64_t value) : _value(value) {
    // Whatever fits is kept as int64_t, so that 5 equals 5 whichever constructor made it.
    if (value <= INT64_MAX) _value = int64_t(value);
}
Json::Json(double value) : _value(value) {}
Json::Json(const char* text) : _value(std::string(text)) {}
Json::Json(std::string text) : _value(std::move(text)) {}
Json::Json(Array items) : _value(std::move(items)) {}
Json::Json(Object members) : _value(std::move(members)) {}
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json::~Json() = default;

// `other` is already a separate value, so assigning a member of this very tree to it works.
Json& Json::operator=(Json other) noexcept {
    _value = std::move(other._value);
    return *this;
}

Json Json::Parse(std::string_view text) { return ReadJson<Json>(text); }

std::optional<Json> Json::TryParse(std::string_view text) {
    try {
        return Parse(text);
    } catch (const JsonSyntaxError&) {
        // The text "null" is valid and gives a null Json, not an empty optional.
        return std::nullopt;
    }
}

std::string Json::Write(JsonStyle style) const { return WriteJson(*this, style); }

Json::Kind Json::Type() const {
    // The variant's order must match Kind; uint64_t comes eighth, past the last Kind, so it is
    // mapped by hand.
    return std::holds_alternative<uint64_t>(_value) ? Kind::Integer : Kind(_value.index());
}

const Json::Array& Json::Items() const {
    if (!IsArray()) throw JsonMismatchError("The JSON value is not an array");
    return std::get<Array>(_value);
}

const Json::Object& Json::Members() const {
    if (!IsObject()) throw JsonMismatchError("The JSON value is not an object");
    return std::get<Object>(_value);
}

const Json& Json::operator[](std::string_view key) const {
    // Never freed, so the reference stays valid even while statics are destroyed.
    static const Json& absent = *new Json;
    auto* member = IsObject() ? Members().Find(key) : nullptr;
    return member ? *member : absent;
}

bool Json::Has(std::string_view key) const { return IsObject() && Members().Contains(key); }

const Json& Json::AtPath(std::string_view path) const {
    const Json* found = this;
    // After a missing step the search goes on in the null value and stays null. Items of an array
    // cannot be reached this way.
    for (auto& key : Split(path, '.')) found = &(*found)[key];
    return *found;
}

Json& Json::Set(std::string key, Json value) {
    if (IsNull()) _value = Object();
    // Members() raises the error for a value that is neither null nor an object. The cast only
    // undoes its const; this object is not const.
    const_cast<Object&>(Members())[key] = std::move(value);
    return *this;
}

Json& Json::Append(Json item) {
    if (IsNull()) _value = Array();
    const_cast<Array&>(Items()).push_back(std::move(item));
    return *this;
}

bool Json::Remove(std::string_view key) { return IsObject() && std::get<Object>(_value).Remove(key); }

std::string Json::AsText() const {
    switch (Type()) {
    case Kind::Null: return {};
    // Differs from Write, which gives "true" and "false".
    case Kind::Bool: return std::get<bool>(_value) ? "True" : "False";
    case Kind::Text: return std::get<std::string>(_value);
    default: return Write();
    }
}

// Kinds must match too: the integer 1 does not equal the real 1.0.
bool Json::operator==(const Json& other) const { return _value == other._value; }

} // namespace Engine
