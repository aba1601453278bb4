#pragma once
#include "engine/interop/HostRegistry.h"
#include "standins/StandInsModule.h"
#include <deque>
#include <optional>

namespace StandIns {

// What the game has asked of the host: the last few thousand calls, oldest first. Callbacks are not kept alive by it.
class CallRecord {
public:
    // As a line: changeState(2, "Zorvik"). Credentials are left out and very long texts are cut.
    static std::string Line(const HostCall& call);

    void Add(HostCall call);
    void Clear();

    // Of one method, or of all.
    std::vector<HostCall> Calls(std::string_view method = {}) const;
    int Count(std::string_view method) const { return Calls(method).size(); }
    // The calls as lines.
    std::vector<std::string> Lines(std::string_view method = {}) const;
    // The lines of the calls that have come since this was last asked.
    std::vector<std::string> TakeNewLines();
    // Only the oldest of them.
    std::optional<std::string> TakeNewLine();

private:
    std::deque<HostCall> _calls;
    size_t _new = 0;
};

} // namespace StandIns
