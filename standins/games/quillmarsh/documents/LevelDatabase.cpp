/*
 * Writes the game's levels into an SQLite file in a temporary folder and returns that file's
 * bytes. FillDatabase adds the styles, then each level followed by its maps, all in one
 * transaction. Songs, addresses and tile counts come from SongMaps, so a level's time is reckoned
 * from the same texts that its maps are laid from.
 */
#include "standins/games/quillmarsh/documents/LevelDatabase.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Strings.h"
#include "engine/core/Subscription.h"
#include "engine/io/Database.h"
#include "engine/io/Files.h"
#include "standins/TraditionalCharacters.h"
#include "standins/games/quillmarsh/rules/Styles.h"
#include <cmath>

namespace StandIns::Marsh {
namespace {

constexpr int HurriedSeconds = 10;
// A level draws among the maps whose difficulty is so near to its number.
constexpr double BandWidth = 0.25;

// The first row makes the table, with columns of its values' types.
class SqlTable {
public:
    using Row = std::initializer_list<std::pair<const char*, SqlValue>>;

    SqlTable(Database& database, const char* name) : _database(database), _name(name) {}

    void Add(Row row) {
        // An empty _insert means that the table is not there yet; without a single row it would
        // not be made at all.
        if (_insert.empty()) Create(row);
        SqlValues values;
        for (auto& [column, value] : row) values.push_back(value);
        _database.Execute(_insert, values);
    }

private:
    void Create(Row row) {
        // The names follow the order of SqlValue's alternatives, since index() picks among them.
        // The first row alone settles the types, so a zero score must be written 0.0 there to get
        // REAL.
        constexpr const char* Types[] = {"", "INTEGER", "REAL", "TEXT"};
        std::vector<std::string> columns, marks(row.size(), "?");
        for (auto& [column, value] : row) columns.push_back(Format("{} {}", column, Types[value.index()]));
        _database.Execute(Format("CREATE TABLE {} ({}, PRIMARY KEY (id))", _name, Join(columns, ", ")));
        // The statement names no columns, so later rows must list their values in the order of the
        // first. Three columns give VALUES (?, ?, ?).
        _insert = Format("INSERT INTO {} VALUES ({})", _name, Join(marks, ", "));
    }

    Database& _database;
    std::string _name, _insert;
};

void AddStyle(SqlTable& table, int id, const Edition& edition) {
    auto& style = StyleOf(id);
    // The game shows the first name to all who read neither traditional Chinese nor English.
    std::string name(style.chinese);
    if (edition.Lyrics() != Tongue::Chinese) name = InLanguage(edition.language, style.english, style.chinese);
    Json condition = Json::Object{{"Type", "CompleteLevels"}, {"Val", style.passesToOpen}};
    // The weight falls by 10 with each id, down to 10 for the last style. A style that needs no
    // passes gets an empty unlock_way instead of a condition.
    table.Add({{"id", id},
               {"name_cn", name},
               {"name_tw", InLanguage("zh-TW", style.english, style.chinese)},
               {"name_hk", InLanguage("zh-HK", style.english, style.chinese)},
               {"name_en", std::string(style.english)},
               {"weight", (StyleCount + 1 - id) * 10},
               {"is_new", int(style.isNew)},
               {"unlock_way", style.passesToOpen > 0 ? condition.Write() : ""}});
}

// Enough for its longest map, in whole tens.
int SecondsOf(const Level& level, const Edition& edition, const SongMaps& maps) {
    if (edition.hurried) return HurriedSeconds;
    int tiles = 0;
    // The longest map decides, counted without laying any. Each id must be one that MapPlace
    // knows, for the result is used unchecked.
    for (int id : level.MapIds()) tiles = std::max(tiles, maps.TileCount(*MapPlace::Of(id), edition.Lyrics()));
    // With 47 tiles at 1.5 seconds, 70.5 / 10 is 7.05, which rounds up to 8 and gives 80 seconds.
    return 10 * std::ceil(tiles * level.Band().secondsForATile / 10);
}

void AddLevel(SqlTable& table, const Level& level, int seconds) {
    auto terms = level.Terms();
    // Level 7 draws from 6.75 to 7.25, and AddMap gives its maps exactly 7. A guide's maps have
    // 0.0 instead, outside such a band.
    table.Add({{"id", level.Id()},
               {"style_id", level.style},
               {"level_number", level.number},
               {"upper_limit_score", level.number + BandWidth},
               {"lower_limit_score", level.number - BandWidth},
               {"popularity_upper_limit_score", 0.0},
               {"level_time", seconds},
               {"level_type", int(level.IsGuide())},
               {"spend_stamina", terms.energyCost},
               {"settlement_logic", level.Band().starRule},
               {"first_pass_reward_tokens", terms.acornsAtFirstTry},
               {"not_first_pass_reward_tokens", terms.acornsAfterFailure},
               {"reward_item", level.ItemsWon()},
               {"reward_postcard", level.PostcardWon()},
               {"reward_stamina", terms.energyWon},
               {"difficulty_label", int(level.IsHard())},
               {"map_ids", level.NamesItsMaps() ? WriteJson(level.MapIds()) : "[]"}});
}

void AddMap(SqlTable& table, int id, Tongue tongue, SongMaps& maps) {
    auto place = *MapPlace::Of(id);
    int song = maps.SongOf(place).id;
    table.Add({{"id", id},
               {"style_id", place.level.style},
               {"beat_id", song},
               // The game avoids what it has played in the style by this.
               {"beat_name", std::to_string(song)},
               {"audio_url", maps.AudioAddress(id)},
               {"url", maps.MapAddress(id, tongue)},
               {"difficulty", place.level.IsGuide() ? 0.0 : place.level.number}});
}

void FillDatabase(const std::string& path, const Edition& edition, SongMaps& maps) {
    Database database(path, Database::Mode::ReadWriteCreate);
    // The file is read once and then deleted, so there is no need to wait until it is safely on
    // the disk.
    database.Execute("PRAGMA synchronous = OFF");
    database.Execute("BEGIN");
    SqlTable styles(database, "style"), levels(database, "level"), parts(database, "map_part");
    for (int id = 1; id <= StyleCount; ++id) AddStyle(styles, id, edition);
    for (auto& level : AllLevels()) {
        AddLevel(levels, level, SecondsOf(level, edition, maps));
        for (int id : level.MapIds()) AddMap(parts, id, edition.Lyrics(), maps);
    }
    database.Execute("COMMIT");
}

} // namespace

std::string WriteLevelDatabase(const Edition& edition, SongMaps& maps) {
    auto folder = Files::CreateTemporaryFolder();
    // The folder goes only after the return value has been read, since locals are destroyed last.
    Subscription tidying([&] { Files::Delete(folder); });
    FillDatabase(folder + "/levels.db", edition, maps);
    return Files::Read(folder + "/levels.db");
}

} // namespace StandIns::Marsh
