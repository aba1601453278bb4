/*
 * Converts the server's fields into columns of another type; RowOf picks the overload by the two
 * types.
 */
#include "Zorvik/Scripts/Config/ServerRow.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"

namespace Zorvik {

void Take(std::vector<std::string>& column, const CommaList& list) {
    if (!list) throw Error("A row of the server's tables lacks a list");
    column = Split(*list, ',');
}

void Take(std::vector<int>& column, const CommaList& list) {
    std::vector<std::string> pieces;
    // The overload for texts checks for a missing list and does the splitting.
    Take(pieces, list);
    for (auto& piece : pieces) {
        auto number = ParseInt(piece);
        if (!number) throw Error(Format("\"{}\" is no list of integers", *list));
        // Appends, so the column must start out empty, as it does in RowOf's new row.
        column.push_back(*number);
    }
}

void Take(std::string& column, int value) { column = std::to_string(value); }

void Take(float& column, const std::string& text) { column = float(ParseDouble(text).value_or(0)); }

} // namespace Zorvik
