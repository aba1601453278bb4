#pragma once
#include "standins/games/quillmarsh/maps/GuideMaps.h"
#include "standins/games/quillmarsh/rules/Levels.h"
#include "standins/songbook/Recordings.h"

namespace StandIns::Marsh {

// Which song each level plays, and the maps of those songs. The CDN has every map in both tongues; one is made when it
// is fetched, always the same, so nothing is stored.
class SongMaps {
public:
    SongMaps(const Songbook& songbook, Recordings& recordings, Cdn& cdn);

    // Raises an Error when the songbook is empty.
    const Song& SongOf(const MapPlace& place) const;
    int TileCount(const MapPlace& place, Tongue tongue) const;

    std::string MapAddress(int mapId, Tongue tongue) const;
    // The whole song, but under an address for this map alone: the game names and deletes its files by the address.
    std::string AudioAddress(int mapId);

private:
    struct SongText {
        // Among the song's lines.
        std::vector<size_t> numbers;
        std::vector<LineWords> lines;
    };

    const std::vector<LineWords>& TilesOf(const Song& song, Tongue tongue) const;
    SongText TextOf(const MapPlace& place, Tongue tongue) const;
    static SongText GuideText(const GuideMap& map, const std::vector<LineWords>& tiles);
    Recipe RecipeOf(const MapPlace& place) const;
    const Timing& TimingOf(const MapPlace& place) const;
    std::string Document(int mapId, Tongue tongue) const;

    const Songbook& _songbook;
    Recordings& _recordings;
    Cdn& _cdn;
    // By song, since some ten maps share one.
    mutable Bilingual<std::map<int, std::vector<LineWords>>> _tiles;
    mutable std::map<int, Timing> _timings;
};

} // namespace StandIns::Marsh
