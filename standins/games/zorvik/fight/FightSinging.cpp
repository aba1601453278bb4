/*
 * Plays the challenges in which snippets of songs are sung for a score. OpenSnippets draws them
 * and OfferSnippets asks for a choice; Choose, or the end of the time to choose, leads to
 * StartTake, and ScoreTake or a timer leads to EndTake. EndTake judges the score, then finishes
 * the challenge or offers the snippets again, so the steps go round until the tries are decided.
 * _snippets carries the state through this loop: the current song and singer, the results and
 * whether a score has come.
 */
#include "standins/games/zorvik/fight/Fight.h"
#include <algorithm>

namespace StandIns::CatBand::Arena {

void Fight::Choose(Seat seat, int64_t snippetId) {
    // Where both may choose, the slower player gets a refusal of its own. Without this check the
    // Require below would refuse the choice as one made in the wrong phase.
    if (_phase == Phase::Singing && _snippets.forBoth && _snippets.singer != seat)
        throw Refused(Refused::SnippetIsTaken);
    auto songs = _snippets.SongsLeft();
    auto song = std::ranges::find(songs, snippetId, &Song::id);
    Require(IsIn(Phase::Choice) && MayChoose(seat) && song != songs.end());
    StartTake(seat, **song);
}

void Fight::ScoreTake(Seat seat, int64_t snippetId, int64_t score) {
    // A score for another phase, seat or snippet is dropped without an error.
    if (_phase != Phase::Singing || seat != _snippets.singer || snippetId != _snippets.song->id) return;
    // The first score wins. In a pause the phase stays Singing while the verdict waits, so a
    // second score could otherwise be judged too.
    if (std::exchange(_snippets.scored, true)) return;
    // Clamped while still 64 bits wide, then narrowed: 250 becomes 100 and -5 becomes 0.
    auto judge = [this, points = int(std::clamp<int64_t>(score, 0, 100))] { EndTake(points); };
    // In a pause the score is taken at once but judged only when the fight goes on.
    _pause ? Later(0, judge) : judge();
}

void Fight::OpenSnippets(Show show, bool forBoth) {
    _snippets = _setList.Snippets(_battle, forBoth);
    OfferSnippets(std::move(show));
}

void Fight::OfferSnippets(Show show) {
    constexpr int TriggerErase = 1, SingFinished = 3;
    AddChallengeCardUpdate(show);
    // If nobody chooses in time, the mover sings the first snippet left. At least one must be
    // left, as front() needs it.
    Open(Phase::Choice, show, Parameter("G_016"), [this] { StartTake(Mover(), *_snippets.SongsLeft().front()); });

    Json choosers, snippets;
    for (auto seat : BothSeats)
        if (MayChoose(seat)) choosers.Append(IdOf(seat));
    for (auto& snippet : _snippets.snippets) snippets.Append(snippet.record);
    Tell("SELECT_SNIPPET", show,
         Timed(Json::Object{{"reason", _snippets.tries.made ? SingFinished : TriggerErase},
                            {"availableUserIds", choosers},
                            {"snippets", snippets}}));
}

// The song must belong to one of _snippets.snippets, for the result of the search is used
// unchecked. Both callers take it from SongsLeft.
void Fight::StartTake(Seat singer, const Song& song) {
    // The game scores a take only after it has ended.
    constexpr double WaitForScore = 4;
    auto& snippet = *std::ranges::find(_snippets.snippets, &song, &SnippetChallenge::Snippet::song);
    snippet.sung = true;
    _snippets.song = &song;
    _snippets.singer = singer;
    // Without this reset ScoreTake would take the new song's score for a repeated one and drop it.
    _snippets.scored = false;
    OpenMicrophone(singer);

    Show show;
    show.Add("snippetSelected", Json::Object{{"userId", IdOf(singer)}, {"snippetId", song.id}}, Shown::ChosenSnippet);
    AddChallengeCardUpdate(show);
    Open(Phase::Singing, show, Parameter("G_030"), nullptr);
    // Open gets no callback above, because the take ends later than its phase. With a delay of 1,
    // a lead of 2 and 30 for G_030, a take without a score would end after 37 seconds. A patient
    // world sets no such timer and waits for the score.
    if (!_world.isPatient)
        Later(_outbox.Delay() + show.lead + Parameter("G_030") + WaitForScore, [this] { EndTake(std::nullopt); });
    Tell("START_SING", show,
         Timed(Json::Object{{"singSnippet", snippet.record},
                            {"originalPlayDuration", _world.recordings.TimingOf(Recipe::Snippet(song)).lengthMs},
                            {"singUserId", IdOf(singer)},
                            {"playedCard", Json::From(_battle.now.table.cards[_playedCell])},
                            {"guideProp", PropRecord(singer, GuideVocal)},
                            {"guidePropFree", FreeGuideVocals(singer)}}));
}

void Fight::EndTake(std::optional<int> score) {
    auto result = JudgeTake(_battle.tables, _battle.level, score);
    auto& song = *_snippets.song;
    auto& singer = FighterAt(_snippets.singer);
    auto singerId = IdOf(_snippets.singer);
    singer.statistics.successSnippetNum += Passes(result);
    singer.perfects += result == SingResult::Perfect;
    if (result == SingResult::Perfect) happened(Moment::Perfect, Shown::Result);
    _snippets.tries.Count(Passes(result));
    _snippets.results.push_back(
        Json::Object{{"snippetId", song.id}, {"singUserId", singerId}, {"singResult", int(result)}});

    // Reads the current song and singer from _snippets, so it must run before another take starts.
    // A missing score counts as 0 here, while JudgeTake is told that none came.
    auto news = AwardVinyl(score.value_or(0));
    Show show;
    show.Add("singFinished", Json::Object{{"userId", singerId},
                                          {"singResult", int(result)},
                                          {"singStatistics",
                                           Json::From(news).Set("newVinylrecordId", news.newVinylrecord ? song.id : 0)},
                                          {"snippetName", _setList.Title(song)},
                                          {"snippetId", song.id}});
    // The tries can be decided while snippets are left, namely when those could no longer change
    // the outcome.
    if (_snippets.tries.IsDecided()) {
        AddChallengeCardUpdate(show);
        return FinishChallenge(show, _snippets.tries.IsWon());
    }
    RestoreMicrophones();
    // Puts off the next choice until the result has been shown.
    show.lead += Shown::Result;
    OfferSnippets(show);
}

// Judges the score against the record held for this song, or against 0 if there is none. The
// lookup asks contains first, because held[id] alone would insert an entry even for a score that
// earns nothing.
VinylNews Fight::AwardVinyl(int score) {
    auto award = [&, id = std::to_string(_snippets.song->id)](std::map<std::string, int>& held) {
        auto news = JudgeVinyl(held.contains(id) ? held[id] : 0, score);
        if (news.newVinylrecord) held[id] = news.newVinylrecord;
        return news;
    };
    // The partner's records stay in the fight; the user's are changed in the profile, through
    // backstage.
    if (_snippets.singer != UserSeat()) return award(_partnersVinyls);
    return backstage.Change([&](Profile& user) { return award(user.vinylRecords); });
}

// Adds nothing for a card that only one player sings, so every caller may call it without asking.
void Fight::AddChallengeCardUpdate(Show& show) const {
    if (!_snippets.forBoth) return;
    show.Add("challengeCardUpdate",
             Json::Object{{"snippetNumOfSuccess", _snippets.tries.needed}, {"snippets", _snippets.results}});
}

} // namespace StandIns::CatBand::Arena
