#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Error.h"
#include "engine/core/Fields.h"
#include <algorithm>
#include <string_view>
#include <vector>

// Makes a table's row of the record that the server publishes for it.
namespace Zorvik {

// A list's items, joined by commas.
using CommaList = std::optional<std::string>;

// What the server gives becomes a column. A list that is missing, or holds anything but the integers asked for, raises
// an Error; a text that is no number gives 0.
template <class T> void Take(T& column, const T& value) { column = value; }
void Take(std::vector<std::string>& column, const CommaList& list);
void Take(std::vector<int>& column, const CommaList& list);
void Take(std::string& column, int value);
void Take(float& column, const std::string& text);

constexpr bool IsSameName(std::string_view column, std::string_view field) {
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c; };
    return std::ranges::equal(column, field, {}, lower, lower);
}

template <class Row, class Record> consteval bool HasAllColumnsOf() {
    bool hasAll = true;
    Row::EachField([&](FieldName column) {
        bool has = false;
        Record::EachField([&](FieldName field) { has |= IsSameName(column.member, field.member); });
        hasAll &= has;
    });
    return hasAll;
}

// Each column takes the record's field of its name, in whatever case.
template <class Row, class Record> Row RowOf(const Record& record) {
    static_assert(HasAllColumnsOf<Row, Record>());
    Row row;
    auto fill = [&](FieldName column, auto& value) {
        auto take = [&](FieldName field, auto& given) {
            if (!IsSameName(column.member, field.member)) return;
            if constexpr (requires { Take(value, given); })
                Take(value, given);
            else
                throw Error(std::string("The server's tables have another type for ") + column.member);
        };
        Record::EachField(take, record);
    };
    Row::EachField(fill, row);
    return row;
}

} // namespace Zorvik
