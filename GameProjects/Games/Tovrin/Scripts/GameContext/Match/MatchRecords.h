#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "kits/data/LanguageTextTip.h"
#include <optional>
#include <vector>

namespace Tovrin {

// Something to read while waiting for a rival. Heavier ones are shown first.
struct MatchTip {
    int weight = 0;
    LanguageTextTip tip;
    FIELDS(weight, tip)

    // In the current language, or in the one with this code.
    std::string GetTip() const { return tip.GetTip(); }
    std::string GetTip(std::string_view language) const { return tip.GetTip(language); }
};

struct PostMatchResponseData {
    std::string matchId;
    // A reply without the list has not queued the user.
    std::optional<std::vector<MatchTip>> tips;
    FIELDS(matchId, tips)
};

// What the requests about a matched room carry; MatchService sends it as a form.
struct DeleteMatchRequestData {
    int roomId = 0;
    FIELDS(roomId)
};
using MatchConfirmRequestData = DeleteMatchRequestData;

// Also the reply to a confirmation.
struct DeleteMatchResponseData {
    std::string error;
    FIELDS(error)
};

} // namespace Tovrin
