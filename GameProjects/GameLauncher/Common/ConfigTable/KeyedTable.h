#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include <deque>
#include <unordered_map>

namespace GameLauncher {

// A table's rows in their order, and by the field that is their key: KeyedTable<Track, &Track::Name>. A row keeps its
// address for as long as the table lives, also when that is moved.
template <class Row, auto KeyOf> class KeyedTable {
public:
    using Key = std::remove_cvref_t<std::invoke_result_t<decltype(KeyOf), Row>>;

    KeyedTable() = default;
    KeyedTable(KeyedTable&&) = default;
    KeyedTable& operator=(KeyedTable&&) = default;
    // From a JSON array. Raises an Error for a row with a missing or mistyped field, and for a key that comes twice.
    explicit KeyedTable(std::string_view json) {
        for (auto& row : ReadJson<std::vector<Row>>(json, JsonRules::Strict)) AppendUnique(row);
    }

    const std::deque<Row>& DataList() const { return _dataList; }
    const std::unordered_map<Key, const Row*>& DataMap() const { return _dataMap; }
    // Null for an unknown key, for which the other two raise an Error.
    const Row* GetOrDefault(const Key& key) const {
        auto found = _dataMap.find(key);
        return found == _dataMap.end() ? nullptr : found->second;
    }
    const Row& Get(const Key& key) const {
        if (auto* row = GetOrDefault(key)) return *row;
        throw Error(Format("The table has no row {}", key));
    }
    const Row& operator[](const Key& key) const { return Get(key); }

protected:
    // False when its key is taken; it is then in the list only.
    bool Append(const Row& row) {
        auto& kept = _dataList.emplace_back(row);
        return _dataMap.emplace(kept.*KeyOf, &kept).second;
    }
    void AppendUnique(const Row& row) {
        if (!Append(row)) throw Error(Format("The table has the row {} twice", row.*KeyOf));
    }

private:
    std::deque<Row> _dataList;
    std::unordered_map<Key, const Row*> _dataMap;
};

} // namespace GameLauncher
