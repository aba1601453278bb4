#pragma once
#include "standins/StandInsModule.h"
#include <map>
#include <string>

namespace StandIns {

// The bytes of an asset of any packed package. Any thread may ask. Raises an Error when there is none at this address.
std::string ReadPackedFile(const std::string& contentFolder, const std::string& package, const std::string& address);

// The bytes of a picture or a movie that content/StandIns holds for the host and the servers. Any thread may ask.
// Raises an Error when there is none at this address, as in a world without content.
std::string ReadOwnFile(const std::string& contentFolder, const std::string& address);
// All of its `files` that end so, by the name of their source: "StandIns/files/songs/01-twinkle-twinkle.song".
std::map<std::string, std::string> ReadOwnFiles(const std::string& contentFolder, std::string_view extension);

} // namespace StandIns
