#pragma once
#include "standins/songbook/Song.h"

namespace StandIns {

// README.md describes the file. A slip raises an Error that begins "NAME:LINE: ".
Song ReadSong(const std::string& name, const std::string& text);

} // namespace StandIns
