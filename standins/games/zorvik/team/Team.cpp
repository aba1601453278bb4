/*
 * Describes a team room to the app, as a full snapshot or as messages sent to the user. The user's
 * own player is built afresh from settings and profile each time, so changed outfits show at once,
 * while the partner is a stored and optional one.
 */
#include "standins/games/zorvik/team/Team.h"

namespace StandIns::CatBand {

Player Team::User() const {
    return {backstage.world.settings.user, backstage.User().Dressed(backstage.Data()), userMicrophoneOn};
}

Json Team::Snapshot() const {
    Json::Array users;
    // Puts the host in front whichever of the two is seated first. Only the other member can be
    // ready, and someone not yet here shows the microphone as off.
    auto seat = [&](const Player& player, bool isHost, bool isHere) {
        Json::Object entry{{"user", Json::From(player.user)},
                           {"isInvitor", int(isHost)},
                           {"isPrepare", int(!isHost && memberIsReady)},
                           {"voiceStatus", int(isHere && player.microphoneOn)},
                           {"joinStatus", int(isHere)},
                           {"outfits", Json::From(player.outfits)}};
        users.insert(isHost ? users.begin() : users.end(), entry);
    };
    seat(User(), userIsHost, true);
    if (partner) seat(*partner, !userIsHost, partnerIsHere);

    return Json::Object{{"matchId", matchId},
                        {"playId", playId},
                        {"levelId", levelId},
                        {"trtcRoomId", VoiceRoom()},
                        {"trtcConfig", Backstage::VoiceAccess()},
                        {"users", users}};
}

void Team::Tell(const std::string& name, Json content) const {
    // Added to each message here, so callers leave it out.
    content.Set("matchId", matchId);
    backstage.world.server.rooms.SendToUser(Action(name), std::move(content));
}

void Team::TellOutfits() const {
    Json::Array users;
    // The partner is an empty optional when the user is alone, and is then skipped.
    for (auto& player : {std::optional(User()), partner})
        if (player)
            users.push_back(Json::Object{{"userId", player->user.userId}, {"outfits", Json::From(player->outfits)}});
    Tell("MATCH_USER_INFO_CHANGE", Json::Object{{"users", users}});
}

} // namespace StandIns::CatBand
