/*
 * Runs the challenge in which both players sing songs of one drawn singer until enough of them
 * count. OpenSingerCard draws the singer and opens the phase, SingSong and GiveUpSinging move it
 * on, and EndSingerCard hands the outcome to FinishChallenge. They share _singerCard, where a song
 * moves from songsLeft to sung. The challenge is won once sung reaches needed, and lost when both
 * have given up or the phase runs out.
 */
#include "standins/LanguageTip.h"
#include "standins/games/zorvik/fight/Fight.h"
#include <algorithm>

namespace StandIns::CatBand::Arena {
namespace {

Json SingerRecord(const Singer& singer, const std::string& language) {
    auto name =
        LanguageTip(std::string(singer.english), std::string(singer.simplified), std::string(singer.korean), language);
    return Json::Object{{"singerId", singer.id}, {"name", name}};
}

} // namespace

SongVerdict Fight::SingSong(Seat seat, int songId) {
    auto* song = _world.songbook.Find(songId);
    if (!IsIn(Phase::SingerCard) || _gaveUp[seat] || !song) return SongVerdict::failed;
    // Asked before the erase: a sung song is gone from songsLeft, so the erase alone would answer
    // failed. The other seat's songs count here too.
    if (std::ranges::count(_singerCard.sung, song, &SingerChallenge::Sung::song)) return SongVerdict::duplicate;
    // std::erase returns how many it removed, so a song that is in the songbook but not among
    // those left changes nothing.
    if (!std::erase(_singerCard.songsLeft, song)) return SongVerdict::failed;

    _singerCard.sung.push_back({song, seat});
    ++FighterAt(seat).statistics.singerSongNum;
    // With 3 needed, the second song gives 2 < 3 and only tells the progress; the third ends the
    // card.
    std::ssize(_singerCard.sung) < _singerCard.needed ? TellSingerCard({}) : EndSingerCard({}, true);
    return SongVerdict::success;
}

void Fight::GiveUpSinging(Seat seat) {
    Require(IsIn(Phase::SingerCard));
    GiveUp(seat);
    // One player's giving up leaves the card open, and the other may still win it alone.
    if (!_gaveUp[Other(seat)]) return TellSingerCard({});
    Show show;
    show.Add("singerCardGiveUp", Json::Object{{"userId", IdOf(seat)}}, Shown::BothGivingUp);
    EndSingerCard(show, false);
}

void Fight::OpenSingerCard(Show show) {
    _singerCard = _setList.DrawSinger(_battle);
    // Must precede TellSingerCard, whose message already shows the microphones as open.
    for (auto seat : BothSeats) OpenMicrophone(seat);
    Json singers;
    for (auto& singer : Singers()) singers.Append(SingerRecord(singer, pairing.language));
    show.Add("randomSinger", Json::Object{{"singers", singers}}, Shown::Roulette);
    Open(Phase::SingerCard, show, Parameter("G_025"), [this] { EndSingerCard({}, false); });
    TellSingerCard(show);
}

void Fight::TellSingerCard(Show show) {
    Json::Array sungSongs;
    for (auto [song, by] : _singerCard.sung)
        sungSongs.push_back(Json::Object{{"name", _setList.Title(*song)}, {"userId", IdOf(by)}});
    AddSingerCardUpdate(show);
    Tell("SINGER_PROGRESS", show,
         Timed(Json::Object{{"singer", SingerRecord(SingerOf(_singerCard.singer), pairing.language)},
                            {"successTotalSongNum", _singerCard.needed},
                            {"giveUpUserIds", ThoseWhoGaveUp()},
                            {"playedCard", Json::From(_battle.now.table.cards[_playedCell])},
                            {"sungSongs", sungSongs}}));
}

void Fight::EndSingerCard(Show show, bool won) {
    AddSingerCardUpdate(show);
    FinishChallenge(std::move(show), won);
}

// Groups the songs by seat, so a player without one still appears, with an empty list. The userId
// is that of the latest singer, or 0 before the first song.
void Fight::AddSingerCardUpdate(Show& show) const {
    auto& sung = _singerCard.sung;
    Json bySinger;
    for (auto seat : BothSeats) {
        Json::Array names;
        for (auto [song, by] : sung)
            if (by == seat) names.push_back(_setList.Title(*song));
        bySinger.Append(Json::Object{{"userId", IdOf(seat)}, {"names", names}});
    }
    show.Add("singerCardUpdate", Json::Object{{"songNumOfSuccess", _singerCard.needed},
                                              {"sungSongs", bySinger},
                                              {"userId", sung.empty() ? 0 : IdOf(sung.back().by)},
                                              {"isDuplicate", 0}});
}

} // namespace StandIns::CatBand::Arena
