#pragma once
#include "standins/games/zorvik/rules/Fights.h"
#include "standins/games/zorvik/rules/Tables.h"
#include <map>

namespace StandIns::CatBand {

// Numbered as on the wire.
ENUM(GuideState, unfinished, skip, finished)

struct OwnedSkin {
    // By the calendar; 0 for good.
    int64_t end = 0;
    bool isNew = true;
    FIELDS(end, isNew)
};

struct LevelRecord {
    bool won = false;
    // The score counts only in a win.
    int bestScore = 0;
    int64_t bestDamage = 0;
    // With whom the best damage was done.
    int64_t bestPartnerId = 0;
    FIELDS(won, bestScore, bestDamage, bestPartnerId)
};

struct Award {
    ItemType itemType = ItemType::driedFish;
    std::string itemId;
    int number = 1;
    FIELDS(itemType, itemId, number)
};

// What begins anew at midnight.
struct Day {
    int number = -1;
    int fights = 0, fightsWithFriends = 0, wins = 0, songsPassed = 0, rightAnswers = 0;
    // By level.
    std::map<std::string, int> tries;
    // By task.
    std::map<std::string, Award> awards;
    std::vector<std::string> claimed;
    FIELDS(number, fights, fightsWithFriends, wins, songsPassed, rightAnswers, tries, awards, claimed)
};

// A line of the game record.
struct PastFight {
    // By the calendar.
    int64_t time = 0;
    std::string levelId;
    int64_t partnerId = 0;
    bool won = false, ranAway = false;
    std::string grade;
    int64_t damage = 0;
    FIELDS(time, levelId, partnerId, won, ranAway, grade, damage)
};

// The fight that runs, for an app that ends before it does.
struct OpenFight {
    int roomId = 0;
    std::string levelId;
    int64_t partnerId = 0;
    // The one that was loaded for it.
    std::optional<Save> save;
    FIELDS(roomId, levelId, partnerId, save)
};

// All that the server keeps of a user. The diamonds, which the app calls gold, are the wallet's. Times are the
// calendar's.
struct Profile {
    static constexpr size_t PastFightsKept = 20;

    GuideState guide = GuideState::unfinished;
    std::string camp, testResult;
    int campChangeWeek = -1;
    int64_t fish = 300, goldSpent = 0;
    // The stock, by PropId.
    std::map<int, int> props{{GuideVocal, 2}, {Swap, 2}, {Hammer, 2}, {Eraser, 2}};
    // By id, without the default ones.
    std::map<std::string, OwnedSkin> skins;
    // By the kind that they dress; the default one where there is none.
    std::map<CardKind, std::string> worn;
    std::map<std::string, LevelRecord> levels;
    Day today;
    // Saves and fights stand with the newest first.
    std::vector<Save> saves;
    std::vector<PastFight> pastFights;
    OpenFight openFight;
    int fightsFinished = 0, wins = 0, savesFinished = 0;
    std::vector<std::string> achievements;
    int achievementsSeen = 0;
    // The people whom the user has come to follow in this game.
    std::vector<int64_t> follows;
    int searches = 0, rooms = 0;
    // The fight's: by snippet, the record that the user holds.
    std::map<std::string, int> vinylRecords;
    FIELDS(guide, camp, testResult, campChangeWeek, fish, goldSpent, props, skins, worn, levels, today, saves,
           pastFights, openFight, fightsFinished, wins, savesFinished, achievements, achievementsSeen, follows,
           searches, rooms, vinylRecords)

    // Begins a new day if it is one, and lets skins and saves run out.
    void CatchUp(const Tables& tables, int64_t now, int day);

    int Stock(int propId) const { return props.contains(propId) ? props.at(propId) : 0; }
    bool Owns(const Skin& skin) const { return skin.isDefault || skins.contains(skin.id); }
    bool OwnsForGood(const Skin& skin) const { return skin.isDefault || (Owns(skin) && skins.at(skin.id).end == 0); }
    // A timed one runs so much longer; 0 days are for good.
    void GiveSkin(const std::string& id, int days, int64_t now);
    std::string WornOn(CardKind kind, const Tables& tables) const;
    void Wear(const Skin& skin) { worn[skin.kind] = skin.id; }
    // The bonuses are the sums over all cats that are owned.
    Outfits Dressed(const Tables& tables) const;

    LevelRecord RecordOf(const std::string& levelId) const;
    bool IsOpen(const Level& level) const;
    // None where there is no limit.
    std::optional<int> TriesLeft(const Level& level) const;
    bool MayPlay(const Level& level) const { return IsOpen(level) && TriesLeft(level) != 0; }

    // Null for one that has run out or was loaded.
    const Save* FindSave(std::string_view playId) const;
    // Spends the try, or uses the save up.
    void BeginFight(const Pairing& pairing);
    // A fight was cut off, by the end of the app or by another fight. If it was loaded, its save is there again;
    // otherwise it is lost. Gives the room of a lost one, else 0.
    int EndOpenFight(int64_t now);
    void EndFight(const Pairing& pairing, const FightResult& result, bool withFriend, int64_t now);

private:
    void Remember(PastFight fight);
};

} // namespace StandIns::CatBand
