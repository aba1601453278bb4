/*
 * Turns the command line into options, fills in what only the process knows, and hands over to Run
 * with the standard streams.
 */
#include "player/Program.h"
#include <cstdlib>
#include <iostream>
#include <unistd.h>

namespace {

// Empty for a user without a home.
std::string UserDataFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/ostrel";
    const char* home = std::getenv("HOME");
    return home ? std::string(home) + "/.local/share/ostrel" : "";
}

} // namespace

int main(int count, char** values) try {
    auto options =
        Player::ParseOptions({values + 1, values + count}, {.contentFolder = OSTREL_SOURCE_FOLDER "/content",
                                                            .packedFolder = OSTREL_BUILD_FOLDER "/packages"});
    // A script has already set headless in ParseOptions, so only a window gets the user's own
    // folder here.
    if (options.homeFolder.empty() && !options.headless) options.homeFolder = UserDataFolder();
    options.inTerminal = isatty(STDERR_FILENO);
    return Player::Run(options, std::cin, std::cout, std::cerr);
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    // Run answers 1 for failures of its own; 2 is left for those caught here, such as a wrong
    // option.
    return 2;
}
