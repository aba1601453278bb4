#pragma once
#include "GameLauncher/Common/ConfigTable/KeyedTable.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include <list>
#include <utility>

namespace Zorvik {

// A table whose rows can give way to the server's. A pointer to a row is good for as long as the table is, and goes on
// showing the row that it was taken from.
template <class Row, auto KeyOf, class Keyed = KeyedTable<Row, KeyOf>> class CoverableTable : public Keyed {
public:
    using Keyed::Keyed;

    // Takes these rows in place of its own. Answers the keys that came again: those rows are in the list only.
    std::vector<std::string> CoverConfigTable(const std::vector<Row>& rows) {
        _retired.push_back(std::exchange<Keyed>(*this, Keyed()));
        std::vector<std::string> repeated;
        for (auto& row : rows)
            if (!this->Append(row)) repeated.push_back(row.*KeyOf);
        return repeated;
    }

private:
    std::list<Keyed> _retired;
};

} // namespace Zorvik
