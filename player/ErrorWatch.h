#pragma once
#include "engine/core/Subscription.h"
#include "player/Console.h"
#include <mutex>

namespace Player {

// Watches the log for errors as long as it lives, and knows which of them a script has announced.
class ErrorWatch {
public:
    ErrorWatch();

    // "expect" and "allow".
    void AddCommands(Console& console);

    // Raises an Error for the first one since the last call that was not announced.
    void RequireNoSurprise();
    // Raises an Error for one that was not announced, and for an expected one that has not come.
    void RequireAllAsExpected();

private:
    struct Announced {
        std::string text;
        bool isDue;
    };

    std::vector<Announced> _announced;
    std::mutex _mutex;
    std::vector<std::string> _logged;
    Subscription _listening;
};

} // namespace Player
