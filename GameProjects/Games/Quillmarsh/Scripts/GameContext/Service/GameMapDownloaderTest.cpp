/*
 * Checks how a level's song, audio and postcard are fetched, shared, retried, replaced and
 * dropped, and how a map is chosen among those not yet played; the last test turns to converting a
 * song's texts. Each test starts the game at a level, then drives the downloader or a helper and
 * looks at what is held or chosen. Replies have to be injected before the load that should meet
 * them, and each injection here serves one request, so a later load gets the real file. Map ids
 * follow 2000 + level * 10 + number: 2072 belongs to level 7.
 */
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "engine/core/Format.h"
#include "engine/io/Url.h"
#include <algorithm>
#include <set>

namespace Quillmarsh {
namespace {

// Not the selected one, whose maps the home fetches by itself.
constexpr auto Style = StyleType::T_90;

class Maps : public QuillmarshFixture {
protected:
    static GameMapDownloader& Downloader() { return *GameMapDownloader::Ins(); }
    bool Load() { return Await(Downloader().LoadCurrentLevel(Style)); }
    // Marks the numbers 1 to 9 of each level without asking whether such a map exists; for level 5
    // these are 2051 to 2059.
    static void NoteAsPlayed(std::initializer_list<int> levels) {
        for (int level : levels)
            for (int map = 1; map < 10; ++map)
                LevelConfigHelper::Ins()->AddNewFitlerInfo(2000 + level * 10 + map, Style);
    }
};

TEST_F(Maps, ALevelComesWithItsPostcardInOneDownloadForAllWhoAsk) {
    StartAtLevel(7);
    // Pins the level to map 2072 and is the first of three requests for it; the cancelled caller
    // and Load have to join the same download.
    Downloader().PreloadingPostcard(Style, 7, 2072);
    CancellationSource impatient;
    Forget(Downloader().LoadCurrentLevel(Style, impatient.Token()));
    impatient.Cancel();
    EXPECT_TRUE(Load());
    auto map = Downloader().GetCurrentLevel(Style);
    EXPECT_EQ(map->lyrics->ID, 2072);
    // Load may return before the postcard is complete, so the clip and texture are awaited in the
    // map that is already held.
    hand.WaitUntil([&] { return map->pcInfo->clip && map->pcInfo->texture; }, "the postcard does not come");
    EXPECT_EQ(map->pcInfo->info->id, 202);
    auto isItsAudio = [](auto& request) { return request.path.ends_with("/2072.mp3"); };
    EXPECT_EQ(std::ranges::count_if(world.cdn.http.Requests(), isItsAudio), 1);
}

TEST_F(Maps, ALevelDoesNotWaitForThePostcardThatItWins) {
    StartAtLevel(7);
    hand.Wait(1);
    Refuse("postcard/info");
    EXPECT_TRUE(Load());
    // The reference is kept through all three loads, so a retry has to fill this same postcard
    // object.
    auto& card = *Downloader().GetCurrentLevel(Style)->pcInfo;
    hand.WaitUntil([&] { return card.loading.Finished(); }, "the refusal takes for ever");
    auto picture = Await(PostcardApiService::Ins()->GetPostcardInfo(202)).postcardPic;
    AllowError(Url::Parse(picture)->FileName());
    // The second load gets the postcard's information but not a usable picture; the third meets no
    // injection and completes the card. The path to inject is the picture's URL with the server's
    // address cut off.
    world.pictures.http.Inject(picture.substr(world.pictures.http.Address().size()), {.instead = ServerReply{"Fog"}},
                               1);
    EXPECT_TRUE(Load());
    hand.WaitUntil([&] { return card.loading.Finished(); }, "the picture takes for ever");
    EXPECT_FALSE(card.texture);
    EXPECT_TRUE(Load());
    hand.WaitUntil([&] { return bool(card.texture); }, "the postcard is not asked for again");
}

TEST_F(Maps, AFailureOrADamagedFileLeavesTheLevelToBeTriedAgain) {
    StartAtLevel(7);
    hand.Wait(1);
    // Fixes the map, so that the row read below names the very files that Load asks for.
    Data().LevelData().GetLevelState(Style)->MapId = 2071;
    auto row = LevelConfigHelper::Ins()->GetMapConfig(Style, 2071);
    auto pathOf = [&](const std::string& url) { return url.substr(world.cdn.Address().size()); };

    ExpectError("has no lines");
    world.cdn.http.Inject(pathOf(row->Url), {.instead = ServerReply{"{}"}}, 1);
    EXPECT_FALSE(Load());
    // The first injection is used up, so this load gets its lyrics and fails at the audio instead.
    AllowError("2071.mp3");
    world.cdn.http.Inject(pathOf(row->AudioUrl), {.instead = ServerReply{"Silence"}}, 1);
    EXPECT_FALSE(Load());
    EXPECT_TRUE(Load());
}

TEST_F(Maps, AnAbandonedTransferDoesNotHoldUpTheNext) {
    StartAtLevel(7);
    Data().LevelData().GetLevelState(Style)->MapId = 2071;
    auto audio = LevelConfigHelper::Ins()->GetMapConfig(Style, 2071)->AudioUrl;
    world.cdn.http.Inject(audio.substr(world.cdn.Address().size()), {.held = true}, 1);
    auto dead = Downloader().LoadCurrentLevel(Style);
    hand.WaitUntil([&] { return world.cdn.http.HeldCount() == 1; }, "the audio is not asked for");
    // The task has to be cancelled at once, while the server still holds the reply; the next load
    // then needs a request of its own, which is not held.
    Downloader().AbandonCurrentLevel(Style);
    EXPECT_EQ(dead.Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(Load());
}

TEST_F(Maps, EachChangeOfSongBringsANewOneAndAtLastAnotherThatIsKnown) {
    StartAtLevel(5);
    NoteAsPlayed({1, 2});
    ASSERT_TRUE(Load());
    auto played = Downloader().GetCurrentLevel(Style);
    std::set fresh{2056, 2057, 2058};
    EXPECT_TRUE(fresh.erase(played->mapid));
    // Load has used one of the three fresh maps, so changes 0 and 1 erase the other two and
    // changes 2 to 5 erase nothing, yet each song must differ from the one before.
    for (int change = 0; change < 6; change++) {
        EXPECT_TRUE(Await(Downloader().ReplaceCurrentLevel(played, false)));
        auto next = Downloader().GetCurrentLevel(Style, ELevelSong::Replacement);
        EXPECT_NE(next->mapid, played->mapid);
        EXPECT_EQ(fresh.erase(next->mapid), change < 2);
        played = next;
    }
}

TEST_F(Maps, ALevelWhoseMapsWerePlayedBorrowsFromBelowAndAtLastRepeatsOne) {
    StartAtLevel(11);
    // 2113 gives 113 and then 11; 2091 gives 9. A failed search, -1, gives 0, which no expectation
    // here accepts.
    auto levelOfMap = [](int level) { return LevelConfigHelper::Ins()->GetMapID(Style, level) % 1000 / 10; };
    EXPECT_EQ(levelOfMap(11), 11);
    NoteAsPlayed({11});
    EXPECT_EQ(levelOfMap(11), 9);
    EXPECT_EQ(Tracked("findMapFail").back().Write(), R"({"style":"T_90","level":"11","source":"进关卡"})");
    // With levels 1 to 9 used up as well, nothing is left to borrow, and a map of level 11 is
    // given again.
    NoteAsPlayed({1, 2, 3, 4, 5, 6, 7, 8, 9});
    EXPECT_EQ(levelOfMap(11), 11);
    EXPECT_EQ(LevelConfigHelper::Ins()->GetMapID(Style, 21), -1);
}

TEST_F(Maps, APassLetsGoOfTheLowestOfFourMaps) {
    StartAtLevel(5);
    for (int level : {5, 6, 8}) Downloader().PreloadingPostcard(Style, level);
    // Levels 5, 6 and 8 are three, so this pass keeps them; level 9 makes four, and the next pass
    // drops 5.
    Downloader().PassCurrentLevel(Style);
    EXPECT_TRUE(Downloader().GetLevel(Style, 5));
    Downloader().PreloadingPostcard(Style, 9);
    Downloader().PassCurrentLevel(Style);
    EXPECT_FALSE(Downloader().GetLevel(Style, 5));
    EXPECT_EQ(Downloader().CachedMusicName(Style).size(), 3);
}

TEST_F(Maps, TheLastFiftySongsAndHundredRecordingsAreAvoidedAndWhatIsHeldCountsAmongThem) {
    StartAtLevel(5);
    MusicFilter recent{.style = int(Style)};
    auto name = [](int song) { return Format("Song {}", song); };
    // One entry more than the longer limit: the last 50 songs are 52 to 101, and the last 100
    // recordings are 2 to 101.
    for (int song = 1; song <= 101; song++) recent.AddMusicAndBeat(name(song), name(song));
    auto expectAvoidedFrom = [&](int oldestSong, int oldestRecording) {
        for (int song = 1; song <= 101; song++) {
            EXPECT_EQ(recent.FilterdMusicName(name(song)), song >= oldestSong) << song;
            EXPECT_EQ(recent.FilteredBeatsID(name(song)), song >= oldestRecording) << song;
        }
    };
    expectAvoidedFrom(52, 2);

    // The held map takes one place in both lists, which leaves songs 53 to 101 (49) and recordings
    // 3 to 101 (99).
    ASSERT_TRUE(Load());
    auto held = Downloader().GetCurrentLevel(Style);
    EXPECT_TRUE(recent.FilterdMusicName(held->beatsName) && recent.FilteredBeatsID(held->beats));
    expectAvoidedFrom(53, 3);
}

TEST_F(Maps, TraditionalReadersGetEachTileConvertedInItsPlace) {
    world.host.language.Set(StandIns::HostLanguage::ChineseTaiwan);
    StartAtLevel(5);
    MusicData song{
        .MusicName = "太阳", .Singer = "转转", .Sentences = {{.ALyric = {{.Context = "风儿"}, {.Context = "蜗"}}}}};
    // Copied before the conversion, so its tiles are still simplified; the '|' in its title makes
    // the conversion give up and leave them so.
    auto barred = song;
    barred.MusicName = "太|阳";
    EXPECT_TRUE(LanguageHelper::Ins()->LanguageSimpleToTradition(song));
    auto& words = song.Sentences[0].ALyric;
    EXPECT_EQ(song.MusicName + song.Singer + words[0].Context + words[1].Context, "太陽轉轉風蝸");
    EXPECT_FALSE(LanguageHelper::Ins()->LanguageSimpleToTradition(barred));
    EXPECT_EQ(barred.Sentences[0].ALyric[0].Context, "风儿");
}

} // namespace

} // namespace Quillmarsh
