/*
 * Draws songs from the songbook and turns them into challenges and records for the wire. Snippets,
 * NextQuestion and DrawSinger each take their luck from the standing, and the first two also count
 * there which songs they have used, so that others come first next time. Quiz settles only the
 * number of tries, and NextQuestion then makes the questions one by one. A moon in the present
 * round changes the numbers or the snippets.
 */
#include "standins/games/zorvik/fight/rules/SetList.h"
#include "engine/core/Strings.h"
#include "standins/TraditionalCharacters.h"
#include <algorithm>
#include <cmath>
#include <ranges>

namespace StandIns::CatBand::Arena {
namespace {

// The cell's meaning depends on the kind: for `sing` it is a number of milliseconds, for
// `songquiz` a list of categories with commas between them.
std::string Difficulty(const Battle& battle, CardKind kind) {
    auto group = battle.BossBar().Group_Ques_ID;
    for (auto& row : battle.tables.questions)
        if (row.Group_Ques_ID == group && row.Ques_Type == EnumName(kind)) return row.Difficulty_Setting;
    throw Error("There are no questions in the group " + group);
}

std::vector<const Song*> LeastHeardFirst(std::vector<const Song*> songs, const Tally& heard, Random& random) {
    // The shuffle must come before the sort, which is stable and so keeps the random order among
    // equals. With counts of 1, 0 and 0, the last two come first, in either order.
    random.Shuffle(songs);
    std::ranges::stable_sort(songs, {}, [&](auto* song) { return CountOf(heard, song->id); });
    return songs;
}

Recipe QuestionsSound(QuizCategory category, const Song& song) {
    switch (category) {
    case QuizCategory::guide: return Recipe::Snippet(song);
    case QuizCategory::prelude: return {.take = {.song = song.id, .lines = 1, .lead = Lead::Piano}};
    case QuizCategory::ai: return {.take = {.song = song.id, .lead = Lead::Chip}};
    case QuizCategory::lyricAudio: return {.take = {.song = song.id, .firstLine = 1, .lines = 1}};
    case QuizCategory::firstWord: return {.take = {.song = song.id, .notes = 5}};
    // This is for `acapella` and `fillBlank`, which both play the voice alone.
    default: return SetList::Solo(song);
    }
}

} // namespace

SnippetChallenge SetList::Snippets(Battle& battle, bool forBoth) const {
    auto random = battle.now.NextChance();
    int offered = battle.tables.Parameter("G_018"), hintMs = std::stoi(Difficulty(battle, CardKind::sing));
    auto songs = LeastHeardFirst(_songbook.Songs(), battle.now.snippetsOffered, random);
    // At least one snippet on offer must be of a known song. If 3 are offered and the first known
    // song is at index 5, it replaces the one at index 2. The song that gives way is not counted
    // as offered, so it stays among the first for the next time. The songbook must hold a known
    // song for this.
    if (auto known = std::ranges::find_if(songs, &Song::known); known - songs.begin() >= offered)
        songs[offered - 1] = *known;

    SnippetChallenge challenge{.forBoth = forBoth};
    // A challenge card allows one try for each snippet on offer. Otherwise the defaults stand: one
    // try, which must be good.
    if (forBoth) challenge.tries = {offered, int(battle.tables.Parameter("G_019"))};
    auto* moon = battle.RoundsMoon();
    for (auto* song : songs | std::views::take(offered)) {
        ++battle.now.snippetsOffered[song->id];
        challenge.snippets.push_back(
            {song, moon ? MoonlitSnippet(*song, hintMs, *moon, random) : PlainSnippet(*song, hintMs)});
    }
    return challenge;
}

QuizChallenge SetList::Quiz(const Battle& battle) const {
    if (auto* moon = battle.RoundsMoon()) return {{moon->GuessSong_Num1, moon->GuessSong_Num2}};
    return {{int(battle.tables.Parameter("G_021")), int(battle.tables.Parameter("G_022"))}};
}

Question SetList::NextQuestion(Battle& battle) const {
    auto random = battle.now.NextChance();
    // A name in the table that is no category throws here.
    auto category = ParseEnum<QuizCategory>(AnyOf(Split(Difficulty(battle, CardKind::songquiz), ','), random)).value();
    bool hasGap = category == QuizCategory::fillBlank;
    auto songs = _songbook.Songs();
    // A gap can be asked of any song that has decoys, but a title only of a known song. If none is
    // left, `at(0)` below throws.
    std::erase_if(songs, [&](auto* song) { return hasGap ? song->decoys.en.empty() : !song->known; });
    auto& song = *LeastHeardFirst(songs, battle.now.songsAsked, random).at(0);
    ++battle.now.songsAsked[song.id];

    Question question{.category = category, .sound = QuestionsSound(category, song)};
    if (hasGap) {
        auto gap = song.Gap(WordsIn());
        question.texts = {Written(gap.firstLine), Written(gap.secondLine)};
    }
    auto answers = Answers(category, song, battle.now.songsAsked, random);
    for (auto& answer : answers) question.answers.push_back(Written(answer));
    // Answers puts the right one first, so it must change places with the one at the number drawn.
    // For 3 it goes to index 2, and the wrong answer from there comes to the front; for 1 nothing
    // moves.
    question.rightAnswer = random.Range(1, Question::AnswerCount + 1);
    std::swap(question.answers.front(), question.answers.at(question.rightAnswer - 1));
    return question;
}

SingerChallenge SetList::DrawSinger(Battle& battle) const {
    auto random = battle.now.NextChance();
    int singer = AnyOf(Singers(), random).id;
    auto* moon = battle.RoundsMoon();
    // All the singer's songs are still open at the start.
    return {singer, moon ? moon->Singer_Num : int(battle.tables.Parameter("G_027")), _songbook.SongsOf(singer)};
}

Json SetList::PlainSnippet(const Song& song, int hintMs) const {
    auto lyric = song.lines[0].Text(WordsIn()) + "\n" + song.lines[1].Text(WordsIn());
    return Snippet(song, "", lyric, Midi(song, hintMs, true));
}

// For the type `LX` the words of each line are shuffled within it. For others only the first word
// stays: three words become the first and two dots. Each line must have a word, since the fill
// starts after the first.
Json SetList::MoonlitSnippet(const Song& song, int hintMs, const Moon& moon, Random& random) const {
    constexpr int LaterHintMs = 600;
    std::vector<std::string> lines;
    for (auto& line : song.lines | std::views::take(Song::SnippetLines)) {
        auto words = line.Words(WordsIn());
        if (moon.Song_Type == "LX")
            random.Shuffle(words);
        else
            std::fill(words.begin() + 1, words.end(), "•");
        lines.push_back(Join(words, WordsIn() == Tongue::Chinese ? "" : " "));
    }
    // The notes go without their words, which would give away what the lyric hides. The hint also
    // comes later: 1600 ms instead of 1000.
    return Snippet(song, moon.Song_Type, Join(lines, "\n"), Midi(song, hintMs + LaterHintMs, false));
}

// Both kinds of snippet end here, so their records have the same shape. The notes go in as written
// JSON, a string within the record, and not as a nested object.
Json SetList::Snippet(const Song& song, const std::string& rule, std::string lyric, Json midi) const {
    auto& singer = SingerOf(song.singer);
    Json snippet = Json::Object{{"snippetId", song.id},
                                {"beatId", song.id},
                                {"name", Title(song)},
                                {"singers", Json().Append(InLanguage(_language, singer.english, singer.simplified))},
                                {"lyric", Written(lyric)},
                                {"midi", midi.Write()},
                                {"original", _recordings.Address(Recipe::Snippet(song))},
                                {"exampleAudio", _recordings.Address(Solo(song))}};
    return Json::Object{{"snippet", snippet}, {"rule", rule}};
}

Json SetList::Midi(const Song& song, int hintMs, bool withWords) const {
    Json notes;
    for (auto& note : song.Notes(0, Song::SnippetLines)) {
        // The length follows from the song's own tempo and is rounded to whole milliseconds: 0.5
        // seconds make 500.
        Json record = Json::Object{{"pitch", note.pitch}, {"ms", int(std::lround(song.Seconds(note.beats) * 1000))}};
        // Hyphens that mark a syllable within a word are dropped, so that the pad shows the bare
        // syllable.
        if (withWords) record.Set("word", Written(ReplaceAll(note.syllable.In(WordsIn()), "-", "")));
        notes.Append(record);
    }
    return Json::Object{{"hintMs", hintMs}, {"notes", notes}};
}

std::vector<std::string> SetList::Answers(QuizCategory category, const Song& song, const Tally& asked,
                                          Random& random) const {
    // The right answer goes in after the shuffle, as NextQuestion expects it in front. Nothing is
    // cut here, so a song needs three decoys to make four answers.
    if (category == QuizCategory::fillBlank) {
        auto answers = song.decoys.In(WordsIn());
        random.Shuffle(answers);
        answers.insert(answers.begin(), song.Gap(WordsIn()).answer);
        return answers;
    }
    // A song that has been asked is no answer again for long, which a player would soon find out.
    std::vector answers{song.title.In(WordsIn())};
    // Songs asked least often come first. The song itself is passed over, and so are its
    // look-alikes; the resize below then keeps the right title and the first three others.
    for (auto* other : LeastHeardFirst(_songbook.KnownSongs(), asked, random))
        if (other != &song && !std::ranges::count(song.lookAlikes, other->id))
            answers.push_back(other->title.In(WordsIn()));
    answers.resize(Question::AnswerCount);
    return answers;
}

// The text is in the user's tongue already, so it stands in for both the English and the
// simplified form that InLanguage takes.
std::string SetList::Written(const std::string& text) const { return InLanguage(_language, text, text); }

} // namespace StandIns::CatBand::Arena
