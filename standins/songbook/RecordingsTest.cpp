/*
 * Checks recordings from outside, against the packed songs: that they arrive over HTTP and as
 * clips, that their times and tune follow from the recipe, and that bad recipes throw. The first
 * test fetches real sound; the others ask for times, written notes or an address. The expected
 * numbers rest on the key, metre and tempo of the fixture's two songs, so a change to those songs
 * changes them too.
 */
#include "standins/songbook/Recordings.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/testing/Stepping.h"
#include "standins/songbook/Arrangement.h"
#include <gmock/gmock.h>
#include <ranges>

namespace StandIns {
namespace {

using namespace Testing;
using namespace testing;

class RecordingsTest : public Test {
protected:
    // Of the tune, in time.
    std::vector<float> Pitches(const Recipe& recipe) {
        std::map<double, float> pitches;
        // The tune's tracks are the ones without a name. The map sorts their notes by start,
        // whichever track they come from.
        for (auto& track : Arrangement(recipe, book).Write().tracks)
            for (auto& note : track.notes)
                if (track.name.empty()) pitches[note.start] = note.pitch;
        auto inTime = std::views::values(pitches);
        return {inTime.begin(), inTime.end()};
    }

    Songbook book{PackedContent()};
    Cdn cdn{""};
    // Declared after the book and the CDN, to which it keeps references.
    Recordings recordings{book, cdn};
    // C major at 120, and G major in three with an upbeat.
    const Song &ode = book.Get(5), &birthday = book.Get(2);
};

TEST_F(RecordingsTest, AreServedAsMp3UnderTheirOwnAddressAndTheCallers) {
    auto recipe = Recipe::Snippet(birthday);
    auto chosen = recordings.Serve("/game/1041.mp3", recipe);
    EXPECT_EQ(chosen, cdn.Address() + "/game/1041.mp3");
    EXPECT_NE(recordings.Address(recipe), recordings.Address({.take = recipe.take}));

    auto first = Web::Send({chosen}), second = Web::Send({recordings.Address(recipe)});
    auto reply = Await(first);
    EXPECT_EQ(HeaderValue(reply.headers, "Content-Type"), "audio/mpeg");
    EXPECT_EQ(HeaderValue(reply.headers, "Content-Length"), std::to_string(reply.body.size()));
    EXPECT_TRUE(Await(second).body == reply.body);
    EXPECT_NEAR(Await(recordings.Clip(recipe))->Length() * 1000, recordings.TimingOf(recipe).lengthMs, 2);

    // The same path now answers with the new recipe: two notes, so far fewer bytes.
    recordings.Serve("/game/1041.mp3", {.take = {.song = ode.id, .notes = 2}});
    EXPECT_LT(Await(Web::Send({chosen})).body.size(), reply.body.size() / 2);
}

TEST_F(RecordingsTest, KnowTheirTimesFromTheNotes) {
    auto whole = recordings.TimingOf(Recipe::WholeSong(ode, Flavour::Nineties));
    ASSERT_EQ(whole.lines.size(), 8);
    // 250 ms and an intro of 8 beats at 500 ms make 4250; the line takes another 8 beats.
    EXPECT_THAT(whole.lines[0], FieldsAre(4250, 8250));
    EXPECT_EQ(whole.lengthMs, 36250 + Timing::TailMs);

    // Speed shortens the beat to 400 ms, so five beats take 2000; the 250 ms before them stay.
    EXPECT_THAT(recordings.TimingOf({.take = {.song = ode.id, .firstLine = 2, .notes = 5}, .speed = 1.25}).lines,
                ElementsAre(FieldsAre(250, 2250)));
    // The second line takes the first song's tempo: six beats of 500 ms.
    EXPECT_THAT(recordings.TimingOf(Recipe::OneIntoAnother(ode, birthday)).lines,
                ElementsAre(FieldsAre(250, 4250), FieldsAre(4250, 7250)));
    EXPECT_THAT(recordings.TimingOf({.take = {.song = ode.id, .lines = 0}, .introBars = 2}),
                FieldsAre(IsEmpty(), 4250 + Timing::TailMs));
    // It waits for the other's upbeat.
    EXPECT_EQ(recordings.TimingOf(Recipe::TwoAtOnce(ode, book.Get(10))).lines[0].startMs, 750);
}

TEST_F(RecordingsTest, TakeTheTuneIntoTheKeyAndOctaveThatTheRecipeAsksFor) {
    auto opening = [&](Lead lead, int singer, int transpose = 0) {
        return Pitches({.take = {.song = birthday.id, .notes = 5, .lead = lead, .singer = singer}, //
                        .transpose = transpose});
    };
    EXPECT_THAT(opening(Lead::Singer, 0), ElementsAre(62, 62, 64, 62, 67));
    EXPECT_THAT(opening(Lead::Singer, Singer::Lowest), ElementsAre(50, 50, 52, 50, 55));
    EXPECT_THAT(opening(Lead::Chip, 0, 7), ElementsAre(69, 69, 71, 69, 74));
    auto spoken = opening(Lead::Speaker, 0);
    // The tune rises five semitones here, from 62 to 67, and speech keeps a third of that.
    EXPECT_NEAR(spoken[4] - spoken[3], 5. / 3, 1e-3);
    // The second song begins on the fifth of the first one's key.
    auto both = Pitches(Recipe::OneIntoAnother(ode, birthday));
    // The index skips the one line of the first song. In C the fifth is 0 + 7, a G.
    EXPECT_EQ(int(both.at(ode.lines[0].notes.size())) % 12, (ode.key + 7) % 12);
}

TEST_F(RecordingsTest, RefuseWhatDoesNotExist) {
    // In turn: no such song; two lines from the last one on; neither lines nor an intro; no such
    // singer.
    for (Take take : {Take{99}, {.song = 1, .firstLine = 7}, {.song = 1, .lines = 0}, {.song = 1, .singer = 5}})
        EXPECT_THROW(recordings.Address({take}), Error) << WriteJson(take);
}

} // namespace
} // namespace StandIns
