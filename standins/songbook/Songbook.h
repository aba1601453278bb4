#pragma once
#include "standins/songbook/Singer.h"
#include "standins/songbook/Song.h"
#include <map>

namespace StandIns {

// The songs in content/StandIns/files/songs, read when the first is asked for. A damaged one is logged as an error with
// its file and line, and left out. References to songs last as long as the book.
class Songbook {
public:
    // "Good Morning, Marsh", which teaches the puzzle. The others are numbered from 1, the best known first.
    static constexpr int GuideSong = 21;

    explicit Songbook(std::string contentFolder) : _contentFolder(std::move(contentFolder)) {}

    // All but the guide's, by id.
    std::vector<const Song*> Songs() const;
    // The songs that everybody knows, and the songs of one singer.
    std::vector<const Song*> KnownSongs() const;
    std::vector<const Song*> SongsOf(int singer) const;

    // Null for an id that no song has, where Get raises an Error.
    const Song* Find(int id) const;
    const Song& Get(int id) const;

private:
    using Shelf = std::map<int, std::shared_ptr<Song>>;
    const Shelf& All() const;

    std::string _contentFolder;
    mutable std::optional<Shelf> _songs;
};

} // namespace StandIns
