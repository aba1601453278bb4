/*
 * Reads, writes and prints values whose type is known only through a ValueType. ToText chooses by
 * kind; records, lists, maps and optionals call it again for their parts, so the recursion goes as
 * deep as the value. ReadInteger and WriteInteger share WithIntegerType, which turns a size and a
 * sign back into a C++ type.
 */
#include "engine/core/ValueType.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Strings.h"
#include "engine/core/TypeInfo.h"
#include <cstring>
#include <utility>

namespace Engine {

namespace {

// Calls `use` with a number of the C++ type that has this size and sign.
template <class F> auto WithIntegerType(const ValueType& type, F use) {
    // Only the type of the zero passed counts. All calls must return the same type, since the
    // result is deduced once.
    switch (type.size) {
    case 1: return type.isSigned ? use(int8_t()) : use(uint8_t());
    case 2: return type.isSigned ? use(int16_t()) : use(uint16_t());
    case 4: return type.isSigned ? use(int32_t()) : use(uint32_t());
    default: return type.isSigned ? use(int64_t()) : use(uint64_t());
    }
}

std::string RecordText(const ValueType& type, const void* record) {
    std::vector<std::string> pieces;
    // The record serves as its own sample for the offsets.
    for (auto& field : type.fields(record))
        pieces.push_back(Format("{} = {}", field.name.member, ToText(*field.type, field.In(record))));
    return Format("{} {{ {} }}", TypeName(*type.native), Join(pieces, ", "));
}

std::string ElementText(const ValueType& type, const void* container, size_t index) {
    // The index must be below the count: `at` would otherwise append to a container that the
    // caller passed as const.
    return ToText(type.element(), type.at(const_cast<void*>(container), index));
}

std::string ListText(const ValueType& type, const void* list) {
    std::vector<std::string> pieces;
    for (size_t i = 0; i < type.count(list); ++i) pieces.push_back(ElementText(type, list, i));
    return "[" + Join(pieces, ", ") + "]";
}

std::string MapText(const ValueType& type, const void* map) {
    std::vector<std::string> pieces;
    type.each(map, [&](const void* key, const void* value) {
        pieces.push_back(ToText(type.key(), key) + ": " + ToText(type.element(), value));
    });
    return "{" + Join(pieces, ", ") + "}";
}

} // namespace

int64_t ReadInteger(const ValueType& type, const void* value) {
    return WithIntegerType(type, [&](auto number) {
        std::memcpy(&number, value, sizeof number);
        // A uint64_t above INT64_MAX comes out negative, the largest one as -1. A cast back to
        // uint64_t restores it.
        return int64_t(number);
    });
}

bool WriteInteger(const ValueType& type, void* value, int64_t number) {
    return WithIntegerType(type, [&]<class N>(N) {
        // Compares by value, so uint8_t takes 255 but neither 256 nor -1. On false the target
        // stays untouched.
        if (!std::in_range<N>(number)) return false;
        auto narrow = N(number);
        std::memcpy(value, &narrow, sizeof narrow);
        return true;
    });
}

std::string ToText(const ValueType& type, const void* value) {
    using Kind = ValueType::Kind;
    switch (type.kind) {
    case Kind::Bool: return *static_cast<const bool*>(value) ? "True" : "False";
    case Kind::Integer:
        // The cast to N undoes the sign change of ReadInteger: -1 from a uint64_t prints as
        // 18446744073709551615.
        return WithIntegerType(type, [&]<class N>(N) { return std::to_string(N(ReadInteger(type, value))); });
    case Kind::Real:
        // Printed as a float, 0.1f gives 0.1; widened to double it would show 0.10000000149011612.
        if (type.size == sizeof(float)) return Format("{}", *static_cast<const float*>(value));
        return Format("{}", *static_cast<const double*>(value));
    case Kind::Text: return *static_cast<const std::string*>(value);
    case Kind::Enum:
        return type.names ? type.names->Name(int(ReadInteger(type, value))) : std::to_string(ReadInteger(type, value));
    case Kind::Json: return static_cast<const Json*>(value)->Write();
    case Kind::Record: return RecordText(type, value);
    case Kind::List: return ListText(type, value);
    case Kind::Map: return MapText(type, value);
    // The count must be asked first, because `at` fills an empty optional.
    case Kind::Optional: return type.count(value) ? ElementText(type, value, 0) : "null";
    case Kind::Asset:
    // Shows the class the pointer was declared with, not the object's own, and nothing of its
    // contents.
    case Kind::Reference: return type.target(value) ? TypeName(*type.native) : "null";
    }
    // Each kind returns above. A new one needs its own case, as getting here is undefined
    // behaviour.
    std::unreachable();
}

} // namespace Engine
