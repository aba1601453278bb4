/*
 * Reads a song's map from JSON and refuses it with an Error at the first line or word that cannot
 * be laid, so that a map is either returned whole or not at all.
 */
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include <set>

namespace Quillmarsh {

MusicData MusicData::Parse(std::string_view json) {
    auto song = ReadJson<MusicData>(json);
    if (song.Sentences.empty()) throw Error(Format("The map {} has no lines", song.ID));
    // One set serves the whole song, so words of different lines may not share a cell and layer
    // either.
    std::set<std::array<int, 3>> taken;
    for (auto& line : song.Sentences) {
        if (line.ALyric.empty()) throw Error(Format("The map {} has a line without words", song.ID));
        for (auto& word : line.ALyric) {
            auto [x, y, z] = word.Position;
            // The cells run from 0 to 7; a layer has no upper limit here.
            bool isOnBoard = x >= 0 && x < BoardSize && y >= 0 && y < BoardSize && z >= 0;
            if (word.Context.empty() || !isOnBoard || !taken.insert({x, y, z}).second)
                throw Error(Format("The map {} cannot lay \"{}\" at {} {} {}", song.ID, word.Context, x, y, z));
        }
    }
    return song;
}

std::string MusicData::ToString() const {
    return Format("MusicName: {}, Singer: {}, TotleTime: {}, Sentences: {}, ID: {}", MusicName, Singer, TotleTime,
                  Sentences.size(), ID);
}

} // namespace Quillmarsh
