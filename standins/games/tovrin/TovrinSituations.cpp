/*
 * Turns typed words into changes of the kept career, of the matchmaker's wishes or of the duel at
 * hand or the next. What changes the career ends in UpdateHome, so that an open home page follows.
 * What concerns a duel is applied at once if the duel is in a state to take it, and else waits in
 * _next. Wrong arguments throw an Error, which names the limit or the names allowed.
 */
#include "engine/core/Format.h"
#include "standins/games/tovrin/TovrinStandIn.h"

namespace StandIns {
namespace {

int CountIn(const Words& words) {
    if (words.Number(0) < 0) throw Error("That is 0 or more");
    return words.Number(0);
}

// The names passed over are gathered on the way. The list is complete just when no name has
// matched, which is when the error needs it.
SongQuiz::QuestionKind KindNamed(const std::string& name) {
    std::string known;
    for (auto kind : EnumValues<SongQuiz::QuestionKind>()) {
        if (EnumName(kind) == name) return kind;
        known += " " + EnumName(kind);
    }
    throw Error(Format("\"{}\" is no kind of question. These are:{}", name, known));
}

} // namespace

void TovrinStandIn::AddRecordWords() {
    using SongQuiz::Career;
    // SetPoints checks the range and throws before anything is changed. With 100 points to a star,
    // 2600 make 26 stars.
    AddWords("set points N", "the season's points; 100 make a star", [this](const Words& words) {
        SetPoints(words.Long(0));
        UpdateHome();
    });
    AddWords("set tickets N", "the tickets left", [this](const Words& words) {
        ChangeRecord([&](Career& user) { user.tickets.Set(CountIn(words), world.calendar.Now()); });
    });
    AddWords("give tickets N", "so many more", [this](const Words& words) {
        ChangeRecord(
            [&](Career& user) { user.tickets.Set(user.tickets.count + CountIn(words), world.calendar.Now()); });
    });
    AddWords("set plays N", "the duels played; at 0 the game shows its guides", [this](const Words& words) {
        // The season's flag has to follow the count, so that 0 gives a user who has played neither
        // before nor in this season.
        ChangeRecord([&](Career& user) {
            user.playNum = CountIn(words);
            user.season.played = user.playNum > 0;
        });
    });
    AddWords("set underage on|off", "an underage user may not open the microphone",
             [this](const Words& words) { ChangeRecord([&](Career& user) { user.underage = words.Flag(0); }); });
    // The next home reply then has no news and lists everything reached as unlocked.
    AddWords("set unlocks told", "what has been unlocked stands in the square, without its show",
             [this] { ChangeRecord([](Career& user) { user.stepsTold = user.StepsReached(); }); });
    AddWords("season next|end|disabled|running", "now, also during a duel",
             [this](const Words& words) { ChangeSeason(words[0]); });
    AddWords("update config|app|packages", "what is found to be out of date at the next match",
             [this](const Words& words) { Update(words[0]); });
}

void TovrinStandIn::AddDuelWords() {
    AddWords("rival leaves|declines|absent|late|right|wrong|usual", "the rival at hand, else the next",
             [this](const Words& words) { TellRival(words[0]); });
    AddWords("rival sprite N", "the rival who is picking, else the next",
             [this](const Words& words) { GiveRivalSprite(words.Number(0)); });
    AddWords("questions KIND...", "the next duel has just these rounds, the right card always first",
             [this](const Words& words) { OrderQuestions(words); });
    AddWords("luck always|never|usual", "whether the skills that have a chance succeed",
             [this](const Words& words) { _luck = *ParseEnum<SongQuiz::Luck>(words[0]); });
}

// The change comes first, because UpdateHome reads the career to decide what to tell. If the
// change throws, nothing is told.
void TovrinStandIn::ChangeRecord(const std::function<void(SongQuiz::Career&)>& change) {
    _career.Change(change);
    UpdateHome();
}

void TovrinStandIn::ChangeSeason(const std::string& how) {
    // "next" is no SeasonStatus, so it falls back to running, and a new season never begins as
    // ended or disabled. The status is not part of the career on the disk: after a restart it is
    // running again.
    _career.status = ParseEnum<SongQuiz::SeasonStatus>(how).value_or(SongQuiz::SeasonStatus::running);
    if (how == "next") _career.Change([this](auto& user) { user.BeginNextSeason(world.calendar.Now()); });
    UpdateHome();
}

// A new revision changes the configuration's id at the next resource request. The other two words
// set what the plug-in's next check finds.
void TovrinStandIn::Update(const std::string& what) {
    using enum SongQuiz::TovrinPlugin::Version;
    if (what == "config")
        ++_configurationRevision;
    else
        _plugin.nextCheck = what == "app" ? AppTooOld : PackagesTooOld;
}

// Being absent or declining happens before there is a duel, so these go to the matchmaker. Leaving
// and the way of answering go to the duel under way, or else to the next one.
void TovrinStandIn::TellRival(const std::string& what) {
    auto* duel = DuelUnderWay();
    if (what == "absent") _matchmaker.wishes.absent = true;
    if (what == "declines") _matchmaker.wishes.declines = true;
    if (what == "leaves" && duel) duel->LetRivalLeave();
    if (what == "leaves" && !duel) _next.rivalLeaves = true;
    if (what == "usual") {
        _matchmaker.wishes = {};
        // Ordered questions are not about the rival, so they outlast "usual".
        _next = {.questions = _next.questions};
    }
    // "usual" is also a way of answering, so it gets here too and resets the rival of a duel under
    // way. Words such as "leaves" do not parse and change nothing here.
    if (auto answering = ParseEnum<SongQuiz::Answering>(what))
        (duel ? duel->TheRival().answering : _next.rivalsAnswers) = *answering;
}

// The range is checked before the cast, so no SpriteId outside the known ones is made. Once the
// pick is over, the sprite is kept for the next duel.
void TovrinStandIn::GiveRivalSprite(int id) {
    if (id < 1 || id > SongQuiz::SpriteCount) throw Error(Format("A sprite is 1 to {}", SongQuiz::SpriteCount));
    if (auto* duel = CurrentDuel(); duel && duel->CurrentPhase() == SongQuiz::Duel::Phase::Pick)
        duel->TheRival().sprite = SongQuiz::SpriteId(id);
    else
        _next.rivalsSprite = SongQuiz::SpriteId(id);
}

void TovrinStandIn::OrderQuestions(const Words& kinds) {
    if (kinds.size() > SongQuiz::MostRounds) throw Error(Format("A duel has {} rounds at most", SongQuiz::MostRounds));
    std::vector<SongQuiz::QuestionKind> questions;
    // The names are gathered in a list of their own, so an unknown one throws and leaves the
    // earlier order in place.
    for (auto& name : kinds) questions.push_back(KindNamed(name));
    _next.questions = questions;
}

SongQuiz::Duel* TovrinStandIn::DuelUnderWay() { return _duel && _duel->IsUnderWay() ? &*_duel : nullptr; }

} // namespace StandIns
