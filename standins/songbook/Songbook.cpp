/*
 * Reads the songs of a content folder on the first query and answers this and later ones from the
 * same map. A file that can't be read, or whose number is taken, is logged and skipped, so the
 * rest of the book still loads. The queries hand out plain pointers into the map, whose
 * shared_ptrs own the songs.
 */
#include "standins/songbook/Songbook.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "standins/OwnFiles.h"
#include "standins/songbook/SongFile.h"

namespace StandIns {

const Songbook::Shelf& Songbook::All() const {
    if (_songs) return *_songs;
    Shelf songs;
    for (auto& [name, text] : ReadOwnFiles(_contentFolder, ".song")) {
        try {
            auto song = std::make_shared<Song>(ReadSong(name, text));
            // A number that is taken leaves the map as it was: the file read first keeps it, and
            // the later one goes to the catch below.
            if (!songs.emplace(song->id, song).second)
                throw Error(Format("{}: another song has the number {}", name, song->id));
        } catch (const Error& error) {
            EngineLog::Error(error.what());
        }
    }
    // Stored when complete, so a later call finds either no map or a full one.
    return _songs.emplace(std::move(songs));
}

std::vector<const Song*> Songbook::Songs() const {
    std::vector<const Song*> songs;
    for (auto& [id, song] : All())
        if (id != GuideSong) songs.push_back(song.get());
    return songs;
}

std::vector<const Song*> Songbook::KnownSongs() const {
    auto songs = Songs();
    std::erase_if(songs, [](auto* song) { return !song->known; });
    return songs;
}

std::vector<const Song*> Songbook::SongsOf(int singer) const {
    auto songs = Songs();
    std::erase_if(songs, [&](auto* song) { return song->singer != singer; });
    return songs;
}

const Song* Songbook::Find(int id) const {
    auto found = All().find(id);
    return found == All().end() ? nullptr : found->second.get();
}

const Song& Songbook::Get(int id) const {
    if (auto* song = Find(id)) return *song;
    throw Error(Format("The songbook has no song {}", id));
}

} // namespace StandIns
