/*
 * Picks songs for the questions of a duel and writes out their sounds, words and cards. For each
 * kind, TakeSongs chooses the least stale of the Candidates and notes it in `_asked`, which
 * Staleness reads for the next choice. Write then fills in the question and adds its songs to
 * `_answers`, so that OtherSongs can avoid them on later cards. Asked hands back the recent
 * history, in the form that the constructor takes.
 */
#include "standins/games/tovrin/rules/Questions.h"
#include "engine/core/Error.h"
#include "engine/core/Strings.h"
#include "standins/TraditionalCharacters.h"
#include "standins/games/tovrin/rules/Scoreboard.h"
#include <algorithm>

namespace StandIns::SongQuiz {
namespace {

// This is both the number of notes played for firstWord and the most Chinese words that its cards
// show.
constexpr int OpeningNotes = 5;

bool Holds(const std::vector<int>& songs, int song) { return std::ranges::count(songs, song) > 0; }

std::vector<int> IdsOf(const std::vector<const Song*>& songs) {
    std::vector<int> ids;
    for (auto* song : songs) ids.push_back(song->id);
    return ids;
}

bool AsksForTwo(QuestionKind kind) { return kind == QuestionKind::parody || kind == QuestionKind::overlapped; }

bool Suits(QuestionKind kind, const Song& song) {
    switch (kind) {
    case QuestionKind::emoji: return !song.riddle.empty();
    case QuestionKind::fillBlank: return !song.decoys.en.empty();
    case QuestionKind::lyricAudio: return song.knownByRhythm;
    default: return song.known;
    }
}

bool SoundAlike(const Song& one, const Song& other) { return one.id == other.id || Holds(one.lookAlikes, other.id); }

// For a kind with one song, Write passes the same song twice and `second` goes unused. An emoji
// question has no sound, as its pictures ask the question.
std::optional<Recipe> SoundOf(QuestionKind kind, const Song& song, const Song& second) {
    switch (kind) {
    case QuestionKind::guide:
    case QuestionKind::fillBlank: return Recipe::Snippet(song);
    case QuestionKind::acapella: return Recipe{.take = {song.id}};
    case QuestionKind::prelude:
        return Recipe{.take = {.song = song.id, .lines = 0}, .band = song.flavour, .introBars = Recipe::WholeIntro};
    case QuestionKind::ai:
        return Recipe{.take = {.song = song.id, .firstLine = 2, .lead = Lead::Chip}, .transpose = 7, .speed = 1.25};
    case QuestionKind::firstWord: return Recipe{.take = {.song = song.id, .notes = OpeningNotes}};
    case QuestionKind::parody: return Recipe::OneIntoAnother(song, second);
    case QuestionKind::lyricAudio: return Recipe{.take = {.song = song.id, .lead = Lead::Speaker}};
    case QuestionKind::overlapped: return Recipe::TwoAtOnce(song, second);
    case QuestionKind::emoji: break;
    }
    return std::nullopt;
}

} // namespace

int DifficultyOf(QuestionKind kind) {
    // Indexed by the value of the kind, so a change to the order of QuestionKind needs the same
    // change here.
    constexpr int ByKind[] = {10, 20, 20, 30, 30, 30, 40, 40, 50, 50};
    return ByKind[int(kind)];
}

// With the intro's last bar, so that it never has the address of the question's sound.
std::vector<Recipe> Question::Reveals() const {
    std::vector<Recipe> reveals;
    for (auto* song : songs) reveals.push_back({.take = {song->id}, .band = song->flavour, .introBars = 1});
    return reveals;
}

// `_tongue` and `_askedEarlier` are worked out from the members `_language` and `_asked`, as the
// parameters have been moved from. The class must therefore declare those two members ahead of the
// ones that read them.
QuestionSetter::QuestionSetter(const Songbook& songbook, std::string language, std::vector<AskedQuestion> asked,
                               Random random)
    : _songbook(songbook),
      _language(std::move(language)),
      _tongue(TongueFor(_language)),
      _asked(std::move(asked)),
      _askedEarlier(_asked.size()),
      _random(random) {}

std::vector<Question> QuestionSetter::WholeDuel() {
    auto kinds = EnumValues<QuestionKind>();
    // The guide is set aside and added after the cut, so that a duel has it whatever the shuffle
    // brings. In eight rounds, seven of the nine other kinds join it.
    std::erase(kinds, QuestionKind::guide);
    _random.Shuffle(kinds);
    kinds.resize(MostRounds - 1);
    kinds.push_back(QuestionKind::guide);

    // The kinds that few songs suit choose first.
    std::ranges::stable_sort(kinds, {}, [this](QuestionKind kind) { return Candidates(kind).size(); });
    std::vector<Question> questions;
    for (auto kind : kinds) questions.push_back({kind, TakeSongs(kind)});
    std::ranges::stable_sort(questions, {}, [](auto& question) { return DifficultyOf(question.kind); });
    // Writing waits until the questions stand in the order of the rounds, since `_answers` should
    // hold what the player has already been asked. Shuffle comes after Write, which relies on the
    // right card being first.
    for (auto& question : questions) {
        Write(question);
        Shuffle(question);
    }
    return questions;
}

std::vector<Question> QuestionSetter::ToOrder(const std::vector<QuestionKind>& kinds) {
    std::vector<Question> questions;
    // The kinds stay in the caller's order, and the cards are not shuffled, so the right one
    // remains first.
    for (auto kind : kinds) Write(questions.emplace_back(Question{kind, TakeSongs(kind)}));
    return questions;
}

std::vector<AskedQuestion> QuestionSetter::Asked() const {
    constexpr size_t Remembered = 10 * MostRounds;
    return {_asked.end() - std::min(_asked.size(), Remembered), _asked.end()};
}

void QuestionSetter::Write(Question& question) {
    auto kind = question.kind;
    auto& songs = question.songs;
    auto& song = *songs.front();
    question.sound = SoundOf(kind, song, *songs.back());
    if (kind == QuestionKind::emoji) question.pictures = song.riddle;
    if (kind == QuestionKind::fillBlank) {
        auto gap = song.Gap(_tongue);
        question.words = Written(gap.firstLine + "\n" + gap.secondLine);
    }
    for (auto& card : Cards(kind, songs)) question.cards.push_back(Written(card));
    // The draw starts at 2 because card 1 is still the right one here, and that must not be
    // covered.
    question.coveredCard = _random.Range(2, Question::CardCount + 1);
    _answers.insert(_answers.end(), songs.begin(), songs.end());
}

QuestionSetter::Songs QuestionSetter::TakeSongs(QuestionKind kind) {
    auto candidates = Candidates(kind);
    if (candidates.empty()) throw Error("No song suits a question of the kind " + EnumName(kind));
    // The search below takes the first of several equally stale candidates, so without the shuffle
    // a fresh player would get the songbook's order.
    _random.Shuffle(candidates);
    auto songs = std::ranges::min(candidates, {}, [&](auto& some) { return Staleness({kind, IdsOf(some)}); });
    _asked.push_back({kind, IdsOf(songs)});
    return songs;
}

std::vector<QuestionSetter::Songs> QuestionSetter::Candidates(QuestionKind kind) const {
    auto songs = _songbook.Songs();
    std::erase_if(songs, [&](auto* song) { return !Suits(kind, *song); });
    std::vector<Songs> candidates;
    for (auto* song : songs) {
        if (!AsksForTwo(kind)) {
            candidates.push_back({song});
            continue;
        }
        // A pair needs the same metre and is tried in both orders, so A with B and B with A are
        // separate candidates.
        for (auto* second : songs)
            if (second->metre == song->metre && !SoundAlike(*song, *second)) candidates.push_back({song, second});
    }
    return candidates;
}

// A song of this duel counts most, then one of the last, then how lately the very question was asked.
int QuestionSetter::Staleness(const AskedQuestion& question) const {
    constexpr int SongOfThisDuel = 100'000, SongOfTheLast = 1000;
    int staleness = 0;
    for (int place = 0; auto& asked : _asked) {
        // `_asked` runs from oldest to newest. With 16 questions from earlier and 8 rounds, places
        // 0 to 7 have ages 16 to 9 and add nothing for their songs, places 8 to 15 have ages 8 to
        // 1 and belong to the last duel, and from place 16 on the age is 0 or less, which means
        // this duel. `place` has moved on by the time it is added below, so even the oldest entry
        // counts 1.
        int age = _askedEarlier - place++;
        int ofItsSongs = age <= 0 ? SongOfThisDuel : age <= MostRounds ? SongOfTheLast : 0;
        staleness +=
            ofItsSongs * std::ranges::count_if(question.songs, [&](int song) { return Holds(asked.songs, song); });
        if (asked == question) staleness += place;
    }
    return staleness;
}

std::vector<std::string> QuestionSetter::Cards(QuestionKind kind, const Songs& songs) {
    auto& song = *songs.front();
    if (kind == QuestionKind::fillBlank) {
        // This is a copy, so inserting the answer leaves the songbook's decoys as they were.
        auto cards = song.decoys.In(_tongue);
        cards.insert(cards.begin(), song.Gap(_tongue).answer);
        return cards;
    }

    auto others = OtherSongs(songs);
    std::vector<std::string> cards;
    // With the songs A and B and the others C and D, the cards are A B, A D, C B and C D. The
    // right one is first, as in the other branches.
    if (AsksForTwo(kind)) {
        // Each title stands on two cards, so counting them tells nothing.
        for (auto* upper : {songs[0], others[0]})
            for (auto* lower : {songs[1], others[1]})
                cards.push_back(upper->title.In(_tongue) + "\n" + lower->title.In(_tongue));
        return cards;
    }
    for (auto* named : {&song, others[0], others[1], others[2]})
        cards.push_back((kind == QuestionKind::firstWord ? Opening(*named) + "\n" : "") + named->title.In(_tongue));
    return cards;
}

QuestionSetter::Songs QuestionSetter::OtherSongs(const Songs& songs) {
    auto others = _songbook.KnownSongs();
    for (auto* song : songs) std::erase_if(others, [&](auto* other) { return SoundAlike(*song, *other); });
    // Cards indexes up to three of these songs without a check of its own, so too few must end
    // here.
    if (others.size() < Question::CardCount - 1) throw Error("Too few songs are known to fill the cards");
    // The stable partition keeps this random order within both groups. Songs that were answers
    // move to the end, where they are still at hand if fresh ones run out.
    _random.Shuffle(others);
    // An answer is none a second time, which a player would soon find out.
    std::ranges::stable_partition(others, [this](auto* song) { return !std::ranges::count(_answers, song); });
    return others;
}

std::string QuestionSetter::Opening(const Song& song) const {
    constexpr int EnglishWords = 3;
    bool chinese = _tongue == Tongue::Chinese;
    auto& line = song.lines.front();
    auto words = chinese ? line.Words(_tongue) : SplitWords(line.Text(_tongue));
    words.resize(std::min<size_t>(words.size(), chinese ? OpeningNotes : EnglishWords));
    auto opening = Join(words, chinese ? "" : " ");
    // The comma would look odd before the ellipsis: "Row, row, row," becomes "Row, row, row…".
    if (opening.ends_with(',')) opening.pop_back();
    return opening + "…";
}

void QuestionSetter::Shuffle(Question& question) {
    auto& cards = question.cards;
    // The two cards are found again by their texts, so these are copied before the shuffle moves
    // them. Card numbers count from 1, hence the shift by one on the way in and out.
    auto right = cards[question.rightCard - 1], covered = cards[question.coveredCard - 1];
    _random.Shuffle(cards);
    question.rightCard = std::ranges::find(cards, right) - cards.begin() + 1;
    question.coveredCard = std::ranges::find(cards, covered) - cards.begin() + 1;
}

// The text has already been chosen by `_tongue`, so it is passed for both languages, and
// InLanguage settles how `_language` writes it.
std::string QuestionSetter::Written(const std::string& text) const { return InLanguage(_language, text, text); }

} // namespace StandIns::SongQuiz
