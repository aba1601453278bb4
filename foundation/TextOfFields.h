#pragma once
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// The text of a record's field. What is missing gives none, and a list is "[a, b]".
template <class T> std::string TextOfField(const T& value, std::string_view separator = ", ") {
    if constexpr (requires { value.ToString(); }) {
        return value.ToString();
    } else if constexpr (requires { value.begin()->ToString(); }) {
        std::vector<std::string> texts;
        for (auto& item : value) texts.push_back(item.ToString());
        return "[" + Join(texts, separator) + "]";
    } else if constexpr (requires { *value; }) {
        return value ? TextOfField(*value, separator) : "";
    } else {
        return ToText(ValueTypeOf<T>(), &value);
    }
}

// A record's own words for the log: "roomId: 3, reason: late", or with other signs than these. What stands around them
// is the record's to add.
template <HasFields Record>
std::string TextOfFields(const Record& record, std::string_view sign = ": ", std::string_view separator = ", ") {
    std::vector<std::string> texts;
    auto add = [&](FieldName name, auto& value) {
        texts.push_back(Format("{}{}{}", name.member, sign, TextOfField(value, separator)));
    };
    Record::EachField(add, record);
    return Join(texts, separator);
}

} // namespace AOT
