#pragma once
#include "standins/games/zorvik/Backstage.h"

namespace StandIns::CatBand {

// The team room that the user is in: a host and at most one member.
struct Team {
    // A team is Starting, one who is alone is Searching, until the fight has begun.
    enum class Phase { TeamUp, Searching, Starting, Fighting };

    // Seconds after the reply that causes a message: the game redraws at the reply, which would undo the message.
    static constexpr double MessageDelay = 0.5;

    Backstage& backstage;
    std::string matchId, levelId;
    bool userIsHost = true;
    // Of the save that is to be loaded.
    std::string playId;
    Phase phase = Phase::TeamUp;
    // A stranger whom a search has found is not in the room.
    std::optional<Player> partner;
    // A save's partner is listed before joining, and after leaving.
    bool partnerIsHere = false;
    bool memberIsReady = false, userMicrophoneOn = false;

    std::string VoiceRoom() const { return "voice-" + matchId; }
    int64_t PartnerId() const { return partner->user.userId; }
    Player User() const;

    Json Snapshot() const;
    // Sends a message about this room to the user, who loses it when off line.
    void Tell(const std::string& name, Json content) const;
    void TellOutfits() const;
};

} // namespace StandIns::CatBand
