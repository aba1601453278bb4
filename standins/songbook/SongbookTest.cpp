/*
 * Tests the song format on one small sample, then a book with damaged and clashing files, and last
 * the packed songs themselves. The format tests call ReadSong directly and change the sample by
 * text replacement, so their expected line numbers hang on its exact layout. The tests on packed
 * content check limits and counts that a new or edited song can break without being malformed.
 */
#include "standins/songbook/Songbook.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "standins/TraditionalCharacters.h"
#include "standins/songbook/SongFile.h"
#include <gmock/gmock.h>

namespace StandIns {
namespace {

using namespace Testing;
using namespace testing;

// Its first notes stand in line 7, and its last chords in line 38.
std::string SampleSong() {
    std::string text = "song 7\ntitle Sample | 例子\nsinger Blues\ntempo 100\nmetre 3\nupbeat 1\n";
    for (int line = 0; line < Song::LineCount; ++line)
        text += "notes C4:1 | E4 G4:1/2 A4 G4:1 | E4:1/3 D4 C4 C4:1\n"
                "en I hear, ~ Morn- ing, a- gain a song!\n"
                "zh 早 晨 ~ 我 又 听 见 歌 声\n"
                "chords C F C | Am7\n";
    return text;
}

TEST(SongFileTest, SyllablesMakeTextWordsAndTiles) {
    auto song = ReadSong("a.song", SampleSong());
    auto& line = song.lines[1];
    EXPECT_EQ(line.Text(Tongue::English), "I hear, Morning, again a song!");
    EXPECT_THAT(line.Tiles(Tongue::English), ElementsAre("I", "hear", "morn-", "ing", "again", "a", "song"));
    EXPECT_EQ(line.Tiles(Tongue::Chinese).size(), 8);
    EXPECT_EQ(song.Gap(Tongue::English).secondLine, "I hear, Morning, again a ____");
    EXPECT_EQ(song.Gap(Tongue::Chinese).secondLine, "早晨我又听见____");
    EXPECT_EQ(song.Gap(Tongue::Chinese).answer, "歌声");
    // A sung line takes 1 + 3 + 2 = 6 beats, so the second begins at beat 6. Its A4 follows notes
    // of 1, 1 and 1/2 beats: 6 + 2.5 = 8.5.
    EXPECT_THAT(line.notes[3], FieldsAre(69, 8.5, 0.5, _));
    // Three chords share the first full bar, from beat 1 to 4, one beat apiece. Am7 then has the
    // whole next bar: it begins at beat 4, lasts 3, and stands on A, 9 semitones above C.
    EXPECT_THAT(song.chords[3], FieldsAre(4, 3, 9, ElementsAre(0, 3, 7, 10)));
}

TEST(SongFileTest, ASlipIsAnErrorWithFileAndLine) {
    struct {
        std::string right, wrong, error;
    } slips[] = {
        {"Blues", "Nobody", "3: there is no singer 'Nobody'"},
        {"tempo 100", "", "7: song, title, singer, tempo and metre"},
        {"tempo 100", "tempo 240", "7: a line lasts at least 2 seconds"},
        {"G4:1 |", "G4:1/2 |", "7: a bar has 2.5 beats of 3"},
        {"G4:1 |", "G4:2 |", "7: the bar is over before 'G4:2' ends"},
        {"A4", "H4", "7: 'H4' is no note"},
        {"a song!", "song!", "8: 8 syllables stand below 9 notes"},
        {"song!", "strength", "8: 'strength' does not fit on a tile"},
        {"song!", "song-", "8: a word runs over two lines"},
        {"歌 声", "歌 ！", "9: '！' does not fit on a tile"},
        {"听 见 歌 声", "又 我 晨 早", "9: the line reads the same backwards"},
        {"zh ", "en ", "9: 'zh' is due"},
        {"| Am7", "", "10: 2 bars begin in this line, not 1"},
        {"C F C", "C F", "10: a bar's chords share its beats evenly"},
    };
    for (auto& slip : slips) {
        auto text = ReplaceAll(SampleSong(), slip.right, slip.wrong);
        EXPECT_THAT([&] { ReadSong("a.song", text); }, ThrowsMessage<Error>(StartsWith("a.song:" + slip.error)));
    }
    auto cut = SampleSong(), shortened = cut;
    cut.resize(cut.rfind("chords"));
    // Changes the very last note alone: the other lines' bars stay full, and just the end of the
    // song comes up short.
    shortened.replace(shortened.rfind("C4:1"), 4, "C4:1/2");
    EXPECT_THAT([&] { ReadSong("a.song", cut); }, ThrowsMessage<Error>(StartsWith("a.song:37: a song has 8 lines")));
    EXPECT_THAT([&] { ReadSong("a.song", shortened); }, ThrowsMessage<Error>(HasSubstr("the last bar is not full")));
}

TEST(SongbookTest, ADamagedSongIsNamedAndTheOthersAreThere) {
    TempFolder folder;
    Files::Write(folder / "content/StandIns/files/songs/a.song", "song 1\n\xff");
    Files::Write(folder / "content/StandIns/files/songs/b.song", SampleSong());
    Files::Write(folder / "content/StandIns/files/songs/c.song", SampleSong());
    PackContent({folder / "content", folder / "packed", false});

    LogCapture log;
    Songbook book(folder / "packed");
    // This first query reads the files, so the log capture has to be in place by now. Both b.song
    // and c.song have the number 7, and b.song, read first, keeps it.
    EXPECT_THAT(book.Songs(), ElementsAre(&book.Get(7)));
    EXPECT_THROW(book.Get(1), Error);
    EXPECT_THAT(log.Errors(), ElementsAre(StartsWith("StandIns/files/songs/a.song:2: "),
                                          "StandIns/files/songs/c.song: another song has the number 7"));
}

TEST(SongbookTest, HoldsWhatTheGamesCountOn) {
    Songbook book(PackedContent());
    auto songs = book.Songs();
    EXPECT_EQ(songs.size(), 24);
    EXPECT_EQ(book.KnownSongs().size(), 20);
    for (auto& singer : Singers()) EXPECT_EQ(book.SongsOf(singer.id).size(), 6) << singer.english;
    EXPECT_GE(std::ranges::count(songs, true, &Song::knownByRhythm), 5);
    EXPECT_GE(std::ranges::count_if(songs, [](auto* song) { return !song->riddle.empty(); }), 10);
    EXPECT_GE(std::ranges::count_if(songs, [](auto* song) { return !song->decoys.en.empty(); }), 8);
    EXPECT_THAT(book.Get(Songbook::GuideSong).lines[6].Tiles(Tongue::English),
                ElementsAre("come", "and", "sing", "one", "and", "all"));

    for (auto* song : songs) {
        SCOPED_TRACE(song->title.en);
        // The snippet's length in seconds is taken from beat 0 to the end of its last note, so an
        // upbeat or a rest before the first note counts too.
        auto snippet = song->Notes(0, Song::SnippetLines);
        EXPECT_THAT(snippet.size(), AllOf(Ge(10), Le(24)));
        EXPECT_THAT(song->Seconds(snippet.back().beat + snippet.back().beats), AllOf(Ge(5), Le(10)));
        // Look-alikes must name each other: a song added to one list needs its counterpart in the
        // other.
        for (int other : song->lookAlikes) EXPECT_THAT(book.Get(other).lookAlikes, Contains(song->id));
        // Counts characters, while the gap's limit below counts bytes.
        EXPECT_LE(ToCodePoints(song->title.en).size(), 26);
        if (auto gap = song->Gap(Tongue::English); !song->decoys.en.empty())
            EXPECT_LE(gap.firstLine.size() + gap.secondLine.size(), 60);
    }
}

// The puzzle has each tile converted by itself.
TEST(SongbookTest, NoCharacterNeedsItsWordToBecomeTraditional) {
    Songbook book(PackedContent());
    auto songs = book.Songs();
    // Songs leaves the guide's song out, but its tiles are converted too.
    songs.push_back(&book.Get(Songbook::GuideSong));
    for (auto* song : songs) {
        for (auto& line : song->lines) {
            std::string oneByOne;
            for (auto& tile : line.Tiles(Tongue::Chinese)) oneByOne += ToTraditionalCharacters(tile);
            // Some simplified characters have several traditional forms, and the word decides: 发
            // becomes 發 or 髮. A line that holds such a character may come out differently tile by
            // tile than as a whole.
            EXPECT_EQ(oneByOne, ToTraditionalCharacters(line.Text(Tongue::Chinese)));
        }
    }
}

} // namespace
} // namespace StandIns
