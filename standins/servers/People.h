#pragma once
#include "standins/WorldSettings.h"
#include "standins/servers/GameServer.h"
#include "standins/servers/PictureServer.h"

namespace StandIns {

// The other users of the app, as many as are asked for. A number always gives the same person.
class People {
public:
    static constexpr int64_t FirstUserId = 20000;

    // Also answers the test game's GET /v3/api/testgame/people with {"people": Assortment()}.
    People(GameServer& server, const PictureServer& pictures);

    UserRecord Person(int number) const;
    // That person, or the next with another portrait than the user's: there are few, and nobody plays with their own
    // face.
    UserRecord PersonUnlike(const UserRecord& user, int number) const;
    // The user's five, the same in all games: the persons 1, 4, 5, 19 and 12. Juniper comes first.
    std::vector<UserRecord> Friends() const;
    // None for an id that is no person's, such as the user's own.
    std::optional<UserRecord> Find(int64_t userId) const;
    // One of each kind of membership and of portrait, the expired, hidden, slow and broken ones too, each named so.
    std::vector<UserRecord> Assortment() const;

private:
    UserRecord Member(UserRecord user, int vipLevel, int brisantLevel) const;

    const GameServer& _server;
    const PictureServer& _pictures;
};

} // namespace StandIns
