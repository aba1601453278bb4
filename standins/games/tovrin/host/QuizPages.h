#pragma once
#include "standins/games/tovrin/KeptCareer.h"

namespace StandIns::SongQuiz {

// The host's pages about the user's career in the song quiz.
class QuizPages {
public:
    // Below the server's address. The host fills these two web pages when the game opens them.
    static constexpr auto RulesPath = "/tovrin/rules", RewardsPath = "/tovrin/rewards";

    QuizPages(World& world, KeptCareer& career);

    // Tabs.
    void OpenRanking();
    void OpenRecord();
    // Panels that cover the game.
    void OpenTasks();
    void OpenSeasonReward();
    void OpenSchedule();

private:
    void FillRules(HostPage& page) const;
    void FillRewards(HostPage& page);
    HostRow RankingRow(int place, const UserRecord& person, int stars) const;
    HostRow RecordRow(const DuelRecord& duel) const;
    HostRow TaskRow(int task);
    HostRow SeasonRow(const Season& season) const;
    // Changes the career, and has the game fetch its home again.
    void Claim(const std::function<void(Career&)>& claim);

    std::string LevelName(int points) const;
    std::string SpriteName(SpriteId sprite) const;
    std::string TicketsText(int count) const;
    std::string TimeText(int64_t time) const;
    std::string Say(std::string_view english, std::string_view chinese) const {
        return _world.host.Say(english, chinese);
    }

    World& _world;
    KeptCareer& _career;
    Subscription _links;
};

} // namespace StandIns::SongQuiz
