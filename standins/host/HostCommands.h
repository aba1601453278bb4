#pragma once
#include "engine/interop/HostValue.h"
#include "standins/Situations.h"
#include <string>
#include <vector>

namespace StandIns {

class HostApp;

// Plays the host by words, for scripts. The first word is what a person does ("start Zorvik", "focus off"), or a
// method of one of the game's listeners, followed by its arguments ("onNotifyGoldChange 500"). Raises an Error that
// says what was expected.
void RunHostCommand(HostApp& host, const std::vector<std::string>& words);

// A line for each command: "focus on|off".
std::vector<std::string> HostCommandHelp(HostApp& host);

// The words as the arguments of a usage that names their types: "rotateTo FLOAT FLOAT FLOAT TEXT"; also BOOL, INT,
// LONG.
HostValues HostValuesFor(std::string_view usage, const Words& words);

} // namespace StandIns
