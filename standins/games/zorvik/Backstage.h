#pragma once
#include "standins/World.h"
#include "standins/games/zorvik/rules/Profile.h"

namespace StandIns::CatBand {

inline constexpr auto GameName = "Zorvik";
inline constexpr auto PathPrefix = "/v3/api/zorvik/";

// The whole name of a message such as "MATCH_JOIN".
inline std::string Action(const std::string& name) { return "OSTREL_ZORVIK_" + name; }

// For a parameter that the game may leave out.
inline std::string TextOrEmpty(const ApiRequest& request, std::string_view name) {
    return request.parameters.Contains(name) ? request.Text(name) : "";
}

// What the lobby, the teams, the fight and the host's pages share.
class Backstage {
public:
    explicit Backstage(World& world) : world(world) {
        world.wallet.AddSpending([this] { return _profile->goldSpent; });
    }

    // The path lies below PathPrefix; see GameServer::On.
    template <class F> void Serve(const char* method, const char* path, F handler) {
        world.server.On(method, std::string(PathPrefix) + path, std::move(handler));
    }

    // Read from the game's package when they are first asked for, which no constructor may do.
    const Tables& Data();

    // The user's record. Whenever it is read or changed, it has first caught up with the calendar.
    const Profile& User();
    // Gives what `change` gives. If that raises, nothing has changed.
    template <class F> auto Change(F change) {
        return _profile.Change([&](Profile& user) {
            user.CatchUp(Data(), world.calendar.Now(), world.calendar.Today());
            return change(user);
        });
    }
    void ForgetUser();

    int64_t UserId() const { return world.settings.user.userId; }
    // One of the People, with the cat, outfits, bonuses and microphone that are always theirs.
    Player Person(int64_t userId);
    Player Stranger(int64_t number);
    // The user as dressed now and this partner, in a fresh room.
    Pairing Pair(const std::string& levelId, Player partner);
    bool IsFriend(int64_t userId) const;
    // What a voice room is entered with: `trtcConfig`.
    static Json VoiceAccess();
    // Chance that is the same whenever it is asked for: RandomFor("camps", day).
    Random RandomFor(const std::string& purpose, int64_t number) const;

    World& world;

private:
    std::optional<Tables> _tables;
    Kept<Profile> _profile{GameName, world.settings.user};
};

} // namespace StandIns::CatBand
