/*
 * Keeps a user's profile consistent as time passes and fights come and go. CatchUp drops what has
 * run out and starts the new day, so the other methods can take skins, saves and today's counts as
 * current. A fight goes through BeginFight, which spends a try or a save, and then through
 * EndFight, or EndOpenFight if it was cut off; lost and finished fights alike reach the record
 * through Remember.
 */
#include "standins/games/zorvik/rules/Profile.h"
#include "standins/games/zorvik/rules/Achievements.h"
#include "standins/games/zorvik/rules/DailyTasks.h"
#include "standins/servers/Calendar.h"
#include <algorithm>

namespace StandIns::CatBand {

void Profile::CatchUp(const Tables& tables, int64_t now, int day) {
    std::erase_if(skins, [&](auto& owned) { return owned.second.end != 0 && owned.second.end <= now; });
    // Must follow the removal of skins: whatever is worn but no longer owned falls back to the
    // default in WornOn.
    std::erase_if(worn, [&](auto& one) { return !skins.contains(one.second); });

    auto life = tables.SaveLifeMs();
    // The oldest save is at the back and all live equally long, so the loop can stop at the first
    // that still holds. Each expired one is recorded as a lost fight at the moment it ran out.
    for (; !saves.empty() && saves.back().time + life <= now; saves.pop_back()) {
        auto& save = saves.back();
        Remember({save.time + life, save.levelId, save.partnerId, false, false, "", save.totalDamage});
    }

    // The awards are worked out before the assignment, while today still holds the previous day.
    if (today.number != day) today = {.number = day, .awards = DailyAwards(*this, tables)};
    NoteAchievements(*this, tables);
}

// A skin not yet owned starts from now, an owned one from its present end: 7 days given with 3
// left make 10. One owned for good stays so.
void Profile::GiveSkin(const std::string& id, int days, int64_t now) {
    auto& end = skins.try_emplace(id, OwnedSkin{.end = now}).first->second.end;
    end = days == 0 || end == 0 ? 0 : end + days * Calendar::DayMs;
}

std::string Profile::WornOn(CardKind kind, const Tables& tables) const {
    return worn.contains(kind) ? worn.at(kind) : tables.DefaultSkin(kind).id;
}

Outfits Profile::Dressed(const Tables& tables) const {
    Outfits outfits{WornOn(CardKind::none, tables)};
    for (auto kind : CardKinds) {
        int bonus = 0;
        for (auto& skin : tables.skins)
            if (Owns(skin)) bonus += skin.bonuses[int(kind) - 1];
        outfits.cards.push_back({kind, WornOn(kind, tables), bonus});
    }
    return outfits;
}

LevelRecord Profile::RecordOf(const std::string& levelId) const {
    return levels.contains(levelId) ? levels.at(levelId) : LevelRecord();
}

bool Profile::IsOpen(const Level& level) const {
    return level.Is_Show && (level.Unlock_Condition.empty() || RecordOf(level.Unlock_Condition).won);
}

// MayPlay compares this with 0, and an empty optional is unequal to 0, so levels without a limit
// pass.
std::optional<int> Profile::TriesLeft(const Level& level) const {
    if (level.Daily_Count <= 0) return std::nullopt;
    return std::max(0, level.Daily_Count - (today.tries.contains(level.Level_ID) ? today.tries.at(level.Level_ID) : 0));
}

const Save* Profile::FindSave(std::string_view playId) const {
    auto found = std::ranges::find(saves, playId, &Save::playId);
    return found == saves.end() ? nullptr : &*found;
}

void Profile::BeginFight(const Pairing& pairing) {
    if (pairing.save)
        std::erase_if(saves, [&](auto& save) { return save.playId == pairing.save->playId; });
    else
        ++today.tries[pairing.levelId];
}

int Profile::EndOpenFight(int64_t now) {
    // Emptied first, so that a second call finds no fight and gives 0.
    auto fight = std::exchange(openFight, {});
    if (fight.save) {
        // Finds the first save that is not newer, which keeps the newest first.
        auto place = std::ranges::lower_bound(saves, fight.save->time, std::greater(), &Save::time);
        saves.insert(place, std::move(*fight.save));
        return 0;
    }
    if (fight.roomId) Remember({.time = now, .levelId = fight.levelId, .partnerId = fight.partnerId});
    return fight.roomId;
}

void Profile::EndFight(const Pairing& pairing, const FightResult& result, bool withFriend, int64_t now) {
    if (openFight.roomId == pairing.room.roomId) openFight = {};
    auto partnerId = pairing.partner.user.userId;
    if (result.ending == FightResult::Ending::Saved) {
        saves.insert(saves.begin(), {result.playId, pairing.levelId, partnerId, now, result.damage, result.checkpoint});
        return;
    }

    bool ranAway = result.ending == FightResult::Ending::UserRanAway;
    // A win counts only if the fight also came to its normal end.
    bool won = result.won && result.ending == FightResult::Ending::Normal;
    Remember({now, pairing.levelId, partnerId, won, ranAway, result.grade, result.damage});
    if (ranAway) return;

    auto& record = levels[pairing.levelId];
    record.won |= won;
    if (won) record.bestScore = std::max(record.bestScore, result.score);
    // Damage counts in a defeat too; an equal result keeps the earlier partner.
    if (result.damage > record.bestDamage) {
        record.bestDamage = result.damage;
        record.bestPartnerId = partnerId;
    }

    ++fightsFinished;
    wins += won;
    savesFinished += pairing.save.has_value();
    ++today.fights;
    today.fightsWithFriends += withFriend;
    today.wins += won;
    today.songsPassed += result.songsPassed;
    today.rightAnswers += result.rightAnswers;
}

void Profile::Remember(PastFight fight) {
    pastFights.insert(pastFights.begin(), std::move(fight));
    if (pastFights.size() > PastFightsKept) pastFights.pop_back();
}

} // namespace StandIns::CatBand
