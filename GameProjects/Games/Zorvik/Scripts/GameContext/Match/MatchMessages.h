#pragma once
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "foundation/TextOfFields.h"
#include <algorithm>

namespace Zorvik {

// What the server tells a player about the team's room. The messages come in no order.

struct IM_MatchSuccess {
    std::string levelId;
    // The fight's room, group and voice room.
    int roomId = 0;
    std::string imGroupId, trtcRoomId;
    std::string iosResourceUrl, androidResourceUrl;
    FIELDS(levelId, roomId, imGroupId, trtcRoomId, iosResourceUrl, androidResourceUrl)

    std::string ToString() const { return "IM_MatchSuccess { " + TextOfFields(*this, "=", ",") + "}"; }

    const std::string& GetGameResourceUrl() const { return androidResourceUrl; }
};

struct IM_MatchFail {
    std::string matchId, reason;
    FIELDS(matchId, reason)

    std::string ToString() const { return "IM_MatchFail { " + TextOfFields(*this, "=") + " }"; }
};

// Somebody who searches on another level would take the player.
struct IM_MatchChangeInvite {
    std::string inviteMatchId, levelId;
    int64_t inviteUserId = 0;
    FIELDS(inviteMatchId, levelId, inviteUserId)

    std::string ToString() const { return "IM_MatchChangeInvite { " + TextOfFields(*this, "=") + " }"; }
};

struct IM_MatchChange {
    std::string matchId, levelId;
    FIELDS(matchId, levelId)

    std::string ToString() const { return "IM_MatchChange { " + TextOfFields(*this, "=") + " }"; }
};

struct IM_MatchJoin {
    std::string matchId;
    int64_t userId = 0;
    FIELDS(matchId, userId)

    std::string ToString() const { return "IM_MatchJoin{" + TextOfFields(*this, "=") + "}"; }
};

ENUM(EQuitReason, Kickout, Self, Close)

struct IM_MatchQuit {
    std::string matchId;
    int64_t userId = 0;
    // The server spells it so.
    EQuitReason reson{};
    FIELDS(matchId, userId, reson)

    std::string ToString() const { return "IM_MatchQuit { " + TextOfFields(*this, "=") + " }"; }
};

struct UserInChange {
    int64_t userId = 0;
    Outfits outfits;
    FIELDS(userId, outfits)
};

struct IM_MatchUserInfoChange {
    std::string matchId;
    std::vector<UserInChange> users;
    FIELDS(matchId, users)

    // Null for one who is not listed.
    const UserInChange* GetUser(int64_t userId) const {
        auto found = std::ranges::find(users, userId, &UserInChange::userId);
        return found == users.end() ? nullptr : &*found;
    }
};

struct IM_PartnerPrepareStatus {
    std::string matchId;
    int prepared = 0;
    FIELDS(matchId, prepared)

    std::string ToString() const { return "IM_PartnerPrepareStatus { " + TextOfFields(*this, "=") + " }"; }
};

ENUM(EMatchMode, single, group)

// Somebody has not entered the fight's room in time.
struct IM_GameStartFailed {
    std::string roomId, reason;
    EMatchMode matchMode{};
    FIELDS(roomId, reason, matchMode)
};

// What the two tell each other through the voice room.
struct MicChangedMsg {
    int64_t userId = 0;
    int voiceStatus = 0;
    FIELDS(userId, voiceStatus)
};

} // namespace Zorvik
