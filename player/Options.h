#pragma once
#include "player/PlayerModule.h"
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Player {

struct DisplaySize {
    int width = 750, height = 1624;
};

struct Options {
    bool help = false;
    bool headless = false;
    bool packOnly = false;
    // Whether a person reads standard error, and is shown how far the packing is.
    bool inTerminal = false;
    // A file of console commands that must all succeed.
    std::string script;
    bool measure = false;
    // How many seconds of the game a script tries a command again that fails.
    double patience = 0;
    DisplaySize size;
    // What the host starts at once; empty to offer the choice.
    std::string game;
    // The host's language, as the console's "host language" takes it. Empty for the one that was chosen last.
    std::string language;
    // Decides every chance. Without it a window plays anew each time, and a script always alike.
    std::optional<int64_t> seed;
    bool offline = false;
    bool startPanel = false;
    // "PACKAGE/ADDRESS" of a layout to look at.
    std::string show;
    // The sources of the asset packages, and where they are packed to.
    std::string contentFolder, packedFolder;
    // Where saves and caches go. Empty for a temporary folder.
    std::string homeFolder;
};

extern const char* const Usage;

// Lays the arguments over the defaults. Raises an Error that says which one is wrong.
Options ParseOptions(const std::vector<std::string>& arguments, Options defaults = {});

// "750x1624"; raises an Error for anything else.
DisplaySize ParseDisplaySize(std::string_view text);

} // namespace Player
