#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Config/StableConfig.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Puzzle.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include <unordered_map>

namespace Quillmarsh {

// One text in all its languages, by their codes.
struct LanguageConfigData {
    std::string Key;
    OrderedMap<std::string, std::string> Langs;
    std::string ToString() const;
};

// How one event is reported: "key:{0},other:{1}".
struct TrackConfigData {
    std::string EventName, EventData;
    FIELDS(EventName, EventData)
    std::string ToString() const { return "{ EventName:" + EventName + ",EventData:" + EventData + ",}"; }
};

// Rows in their order, and by their key.
template <class Row, std::string Row::* KeyOf> class KeyedTable {
public:
    const std::vector<Row>& DataList() const { return _dataList; }
    const std::unordered_map<std::string, Row>& DataMap() const { return _dataMap; }
    // Null for an unknown key, for which Get raises an Error.
    const Row* GetOrDefault(const std::string& key) const {
        auto found = _dataMap.find(key);
        return found == _dataMap.end() ? nullptr : &found->second;
    }
    const Row& Get(const std::string& key) const {
        if (auto* row = GetOrDefault(key)) return *row;
        throw Error(Format("The table has no row {}", key));
    }

protected:
    // False when its key is taken; it is then in the list only.
    bool Append(Row row) {
        _dataList.push_back(row);
        return _dataMap.emplace(row.*KeyOf, row).second;
    }
    void AppendUnique(const Row& row) {
        if (!Append(row)) throw Error(Format("The table has the row {} twice", row.*KeyOf));
    }

private:
    std::vector<Row> _dataList;
    std::unordered_map<std::string, Row> _dataMap;
};

// The constructors of both raise an Error for a malformed row and for a key that comes twice.
class TbLanguageConfig : public KeyedTable<LanguageConfigData, &LanguageConfigData::Key> {
public:
    explicit TbLanguageConfig(std::string_view json = "[]");
    // Replaces the rows, unless there are none.
    void SetData(const std::vector<LanguageConfig>& languages);
};

class TbTrackConfig : public KeyedTable<TrackConfigData, &TrackConfigData::EventName> {
public:
    explicit TbTrackConfig(std::string_view json);
};

// The two tables of the game's package, read when the model is made.
class Tables : public PuzzleModel<Tables> {
public:
    Tables();
    void SetLanguages(const std::vector<LanguageConfig>& languages) { TbLanguageConfig.SetData(languages); }

    Quillmarsh::TbLanguageConfig TbLanguageConfig;
    Quillmarsh::TbTrackConfig TbTrackConfig;
};

} // namespace Quillmarsh
