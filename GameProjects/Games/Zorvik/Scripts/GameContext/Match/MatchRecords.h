#pragma once
#include "Zorvik/Scripts/GameContext/Match/TrtcConfig.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "kits/data/User.h"

namespace Zorvik {

// The player leaves the room, or its host removes the member.
ENUM(EDeleteMatchReason, self, kickout)
// Who opened a team's room, and who joined it.
ENUM(EMatchSeat, Member, Host)
// Why the client asks for the room.
ENUM(ESyncAction, None, join, partnerJoin, status, reset, partnerOffline, gameOver)

struct Card {
    ZorvikCardType cardType{};
    std::string outfitId;
    // In percent.
    int bonus = 0;
    FIELDS(cardType, outfitId, bonus)
};

struct Outfits {
    std::string catId;
    std::vector<Card> cards;
    FIELDS(catId, cards)
};

struct UserInMatch {
    User user;
    // 1 for the room's host.
    int isInvitor = 0;
    int isPrepare = 0, voiceStatus = 0;
    // 0 for a save's partner who is not in the room.
    int joinStatus = 0;
    Outfits outfits;
    FIELDS(user, isInvitor, isPrepare, voiceStatus, joinStatus, outfits)
};

// A team's room.
struct PostMatchResponseData {
    std::string matchId;
    // The save that it continues, if any.
    std::string playId;
    int roomId = 0;
    std::string chatGroupId, levelId;
    int partnerId = 0;
    std::string trtcRoomId;
    TrtcConfig trtcConfig;
    std::vector<UserInMatch> users;
    FIELDS(matchId, playId, roomId, chatGroupId, levelId, partnerId, trtcRoomId, trtcConfig, users)

    // Without the voice room's signature.
    std::string ToString() const {
        auto shown = *this;
        shown.trtcConfig.userSig.clear();
        return Format("{}", shown);
    }
};

ENUM(ZorvikMode, Challenge, Endless)

struct LevelInfo {
    ZorvikMode mode{};
    ZorvikDefines::EnumLevelDifficulty difficulty{};
    std::string sliceUrl;
    FIELDS(mode, difficulty, sliceUrl)
};

struct PostInviteResponseData {
    std::string inviteId;
    int64_t expireTime = 0;
    LevelInfo level;
    FIELDS(inviteId, expireTime, level)
};

struct PostMatchAcceptResponseData {
    // The room that the invitation leads to.
    std::string matchId;
    FIELDS(matchId)
};

// A card that brings somebody into the room.
struct PostShareResponseData {
    std::string shareUrl, shareTitle, shareContent, openAppLink;
    FIELDS(shareUrl, shareTitle, shareContent, openAppLink)
};

} // namespace Zorvik
