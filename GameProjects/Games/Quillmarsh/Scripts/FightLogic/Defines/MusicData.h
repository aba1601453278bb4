#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Fields.h"
#include <cstdint>
#include <string>
#include <vector>

namespace Quillmarsh {

// A cell, and the layer in its stack: higher ones lie on top.
struct TilePosition {
    int x = 0, y = 0, z = 0;
    FIELDS(x, y, z)
};

// One word of a line, and the tile that carries it.
struct Lyric {
    // Masked in the line panel until it is picked.
    bool Hidden = false;
    // As the map stores it: x is the row from the top, y the column. The board wants GetPosition.
    TilePosition Position;
    std::string Context;
    FIELDS(Hidden, Position, Context)

    // On the board: x is the column, y the row.
    TilePosition GetPosition() const { return {Position.y, Position.x, Position.z}; }
};

struct SentenceData {
    int ID = 0;
    // Milliseconds into the song.
    int StartTime = 0, EndTime = 0;
    std::vector<Lyric> ALyric;
    FIELDS(ID, StartTime, EndTime, ALyric)
};

// The map of a level: one song's lines in the order in which they are cleared.
struct MusicData {
    static constexpr int BoardSize = 8;

    int ID = 0;
    std::string MusicName, Singer;
    int TotleTime = 0;
    std::vector<SentenceData> Sentences;
    FIELDS(ID, MusicName, Singer, TotleTime, Sentences)

    // Raises an Error unless there are lines, each has words, and each word has a text and a place of its own on the
    // board. So whoever gets a map need not check it. Zeros may be left out.
    static MusicData Parse(std::string_view json);
    std::string ToString() const;
};

} // namespace Quillmarsh
