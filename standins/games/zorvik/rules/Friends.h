#pragma once
#include "standins/StandInsModule.h"
#include <cstdint>
#include <string>
#include <vector>

namespace StandIns::CatBand {

// How one of the user's friends takes an invitation.
struct Manner {
    enum class Deed { Join, Ready, Unready, MicrophoneOn, ChangeCat, Leave };
    struct Step {
        // After the step before it.
        double seconds;
        Deed deed;
    };

    int person;
    std::string catId;
    bool microphoneOn;
    // The first is the joining; none for one who never answers.
    std::vector<Step> steps;

    int64_t UserId() const;
};

// Null for anybody but the five friends.
const Manner* FriendsManner(int64_t userId);
// Whoever else is invited behaves as she does, and it is she who invites the user.
const Manner& Juniper();

} // namespace StandIns::CatBand
