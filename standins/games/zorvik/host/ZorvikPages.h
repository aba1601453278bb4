#pragma once
#include "standins/games/zorvik/Backstage.h"

namespace StandIns::CatBand {

class FightServer;

// The host's pages about the cats' card fight, and what it adds to the app's own while the game runs.
class ZorvikPages {
public:
    ZorvikPages(Backstage& backstage, FightServer& fights);

    // A key on one of these closes the page, and then runs what is given.
    void OpenFriends(std::function<void(int64_t userId)> invite);
    void OpenRecord(std::function<void()> play);
    void OpenRanking();
    // Marks them as seen.
    void OpenAchievements();

    // "Set 2", or "All Night · Survival".
    std::string LevelName(const std::string& levelId);

private:
    HostRow RowOf(const PastFight& fight);
    void AddBoard(const Level& level, HostPage& page);
    void FillBackpack(int section, HostPage& page);
    void AddProps(HostPage& page);
    void AddTimedSkins(HostPage& page);
    void FillHowToPlay(HostPage& page);
    void FillChatGroups(HostPage& page);
    std::string GameText(const std::string& key);
    std::string TimeText(int64_t calendarTime) const;

    Backstage& _backstage;
    FightServer& _fights;
    World& _world = _backstage.world;
    HostApp& _host = _world.host;
    Subscription _backpack, _links;
};

} // namespace StandIns::CatBand
