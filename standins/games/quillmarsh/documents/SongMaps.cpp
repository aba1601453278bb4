/*
 * Serves each map as JSON over the CDN, and tells callers which song, tile count and addresses
 * belong to it. A map's id leads to its place, the place to a song, and the song to the lines that
 * can be laid. Document lays those lines and pairs each with its time in the recording. Tiles and
 * timings are cached by song without a lock, even in const methods, so calls must come from one
 * thread.
 */
#include "standins/games/quillmarsh/documents/SongMaps.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Numbers.h"
#include "engine/io/Paths.h"
#include "standins/games/quillmarsh/maps/GuideMaps.h"
#include <algorithm>

namespace StandIns::Marsh {
namespace {

// The game fades a line in for so long, and offers its skip key only after the shortest.
constexpr int FadeMs = 200, ShortestLineMs = 2000;

// The document's x is the row and its y the column: a tile in row 3, column 1 has x 3 and y 1.
struct WordPlace {
    int row, column, layer;
    FIELDS((row, "x"), (column, "y"), (layer, "z"))
};

struct MapWord {
    bool Hidden;
    WordPlace Position;
    std::string Context;
    FIELDS(Hidden, Position, Context)
};

struct MapLine {
    int ID, StartTime, EndTime;
    std::vector<MapWord> ALyric;
    FIELDS(ID, StartTime, EndTime, ALyric)
};

struct MapDocument {
    int ID;
    std::string MusicName, Singer;
    int TotleTime;
    std::vector<MapLine> Sentences;
    FIELDS(ID, MusicName, Singer, TotleTime, Sentences)
};

MapLine Written(int id, const LineTiles& tiles, Timing::Span sung) {
    // A line sung from 100 to 900 ms starts at 0 rather than -100, and ends at 2000. One from 5000
    // to 9000 becomes 4800 to 9000.
    int start = std::max(0, sung.startMs - FadeMs);
    MapLine line{id, start, std::max(sung.endMs, start + ShortestLineMs)};
    for (auto& tile : tiles) line.ALyric.push_back({tile.hidden, {tile.row, tile.column, tile.layer}, tile.word});
    return line;
}

std::string MapFolder(Tongue tongue) { return Format("/quillmarsh/maps/{}/", tongue); }

} // namespace

SongMaps::SongMaps(const Songbook& songbook, Recordings& recordings, Cdn& cdn)
    : _songbook(songbook), _recordings(recordings), _cdn(cdn) {
    // The handlers keep `this`, so the object must stay in place for as long as the CDN can call
    // them.
    for (auto tongue : {Tongue::English, Tongue::Chinese})
        cdn.http.OnMainThread("GET", MapFolder(tongue) + "*", [this, tongue](const ServerRequest& request) {
            int id = ParseInt(Paths::Stem(request.path)).value_or(0);
            if (!MapPlace::Of(id)) return ServerReply{.status = 404};
            return ServerReply{Document(id, tongue), 200, "application/json"};
        });
}

// Every style has the whole songbook, and begins further on in it than the one before.
const Song& SongMaps::SongOf(const MapPlace& place) const {
    constexpr int StepBetweenStyles = 6;
    // Without the guide's song, a guide level falls through to the songbook's ordinary order.
    if (auto* guide = _songbook.Find(Songbook::GuideSong); guide && place.level.IsGuide()) return *guide;
    auto songs = _songbook.Songs();
    if (songs.empty()) throw Error("The songbook has no songs for Quillmarsh");
    // Style 4 with song 5 gives 18 + 5 = 23, which in a songbook of 20 wraps to 3.
    return *songs[((place.level.style - 1) * StepBetweenStyles + place.song) % songs.size()];
}

int SongMaps::TileCount(const MapPlace& place, Tongue tongue) const {
    int tiles = 0;
    for (auto& line : TextOf(place, tongue).lines) tiles += line.size();
    return tiles;
}

std::string SongMaps::MapAddress(int mapId, Tongue tongue) const {
    return _cdn.http.Address(Format("{}{}.json", MapFolder(tongue), mapId));
}

std::string SongMaps::AudioAddress(int mapId) {
    return _recordings.Serve(Format("/quillmarsh/songs/{}.mp3", mapId), RecipeOf(MapPlace::Of(mapId).value()));
}

const std::vector<LineWords>& SongMaps::TilesOf(const Song& song, Tongue tongue) const {
    // Empty means not yet split. The reference stays good when other songs are added, for std::map
    // does not move its elements.
    auto& tiles = _tiles.In(tongue)[song.id];
    if (tiles.empty())
        for (auto& line : song.lines) tiles.push_back(line.Tiles(tongue));
    return tiles;
}

SongMaps::SongText SongMaps::TextOf(const MapPlace& place, Tongue tongue) const {
    auto& level = place.level;
    auto& tiles = TilesOf(SongOf(place), tongue);
    if (level.IsGuide()) return GuideText(GuideMapOf(level.number), tiles);
    std::vector<size_t> usable;
    // The number kept is the line's place in the whole song, by which Document finds its time.
    for (size_t number = 0; number < tiles.size(); ++number)
        if (CanBeLaid(tiles[number])) usable.push_back(number);

    // With 10 usable lines and a band of 4, these are the first four or the last four. A short
    // song gives fewer; with none, MakeMap raises an Error.
    size_t count = std::min(level.Band().lines, usable.size());
    size_t first = level.StartsWithTheSong() ? 0 : usable.size() - count;
    SongText text;
    for (size_t index = first; index < first + count; ++index) {
        text.numbers.push_back(usable.at(index));
        text.lines.push_back(tiles[usable[index]]);
    }
    return text;
}

// The guide's own song fits the paths. When that is damaged, another's lines are cut or repeated until they do.
SongMaps::SongText SongMaps::GuideText(const GuideMap& map, const std::vector<LineWords>& tiles) {
    SongText text;
    for (size_t number = map.firstLine; auto& path : map.paths) {
        // On a path of 6, a line of 4 words is laid as words 0, 1, 2, 3, 0, 1, and one of 8 keeps
        // its first 6. `at` throws when the song has too few lines.
        auto& words = tiles.at(number);
        text.numbers.push_back(number++);
        auto& line = text.lines.emplace_back();
        while (line.size() < path.size()) line.push_back(words[line.size() % words.size()]);
    }
    return text;
}

Recipe SongMaps::RecipeOf(const MapPlace& place) const {
    return Recipe::WholeSong(SongOf(place), Flavour(place.level.style - 1));
}

// The band's flavour moves no line.
const Timing& SongMaps::TimingOf(const MapPlace& place) const {
    // The key is the song alone, so whichever style asks first supplies the recipe for all.
    auto& timing = _timings[SongOf(place).id];
    if (timing.lines.empty()) timing = _recordings.TimingOf(RecipeOf(place));
    return timing;
}

std::string SongMaps::Document(int mapId, Tongue tongue) const {
    auto place = MapPlace::Of(mapId).value();
    auto text = TextOf(place, tongue);
    // The map's id is the seed, so each fetch lays the same map.
    auto laid = place.level.IsGuide() ? GuideMapOf(place.level.number).Lay(text.lines)
                                      : MakeMap(text.lines, place.level.Band().recipe, mapId);
    auto& song = SongOf(place);
    auto& singer = SingerOf(song.singer);
    auto& timing = TimingOf(place);
    MapDocument map{mapId, song.title.In(tongue),
                    std::string(tongue == Tongue::Chinese ? singer.simplified : singer.english), timing.lengthMs};
    for (size_t index = 0; index < laid.size(); ++index)
        map.Sentences.push_back(Written(index + 1, laid[index], timing.lines.at(text.numbers[index])));
    return WriteJson(map);
}

} // namespace StandIns::Marsh
