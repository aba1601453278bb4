/*
 * Plays levels with a mix of good moves, purchases and random taps, while rules given to the
 * witness in the constructor are checked. On each step of the clock, the subscription made there
 * records whether the level's time ran under a cover and which acorn packs have arrived, and the
 * rules read those fields. In a storm a second subscription disturbs the host and, while the game
 * is away, writes wins to the server as another device. Those wins are compared with the player's
 * goods at a later start, so the play must come before that check.
 */
#include "Quillmarsh/Testing/ChancyPuzzleFixture.h"
#include "Quillmarsh/Moves/GoodPlayer.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "kits/audio/AudioManager.h"
#include <algorithm>

namespace Quillmarsh {
namespace {

// Nothing here gives or takes one.
constexpr auto WonElsewhere = ItemTypeEnum::Acorn_3000;

// A sound unit without a source counts as silence.
bool IsSongHeard() {
    auto source = AudioManager::GetSoundUnit(AudioManager::DEFAULT_MUSIC)->Source();
    return source && source->IsPlaying();
}

// The ranges must also match in length, so a missing or surplus slot fails. A slot that is hidden
// or already picked passes whatever its text.
bool ShowsDueLine(LyricsView& level) {
    return std::ranges::equal(level.LyricsProblemPanel->ProblemLyricItemList(),
                              LyricsFightManager::Instance()->GameViewData.curSentence.ALyric,
                              [](auto& slot, const Lyric& word) {
                                  bool isRead = slot->LyricText->Owner()->ActiveSelf() && !slot->IsPicked();
                                  return !isRead || slot->LyricText->GetText() == word.Context;
                              });
}

// Past the last line the index exceeds the count, so with 12 lines an index of 13 passes without a
// look at the board. Before that, a word without a tile fails just as a hidden tile does.
bool HoldsDueLine(const LyricsMediator& level) {
    auto& shown = LyricsFightManager::Instance()->GameViewData;
    return shown.CurSentenceIndex > shown.SentenceCount ||
           std::ranges::all_of(shown.curSentence.ALyric, [&](const Lyric& word) {
               auto tile = level.GetWordItem(word);
               return tile && tile->Owner()->ActiveSelf();
           });
}

} // namespace

ChancyPuzzleFixture::ChancyPuzzleFixture() {
    // Runs on each step because both methods compare the present value with the one from the step
    // before.
    _watching = clock.Stepped.Subscribe([this](double) {
        WatchClock();
        CountBoughtAcorns();
    });
    // Holds outside a level, too.
    auto inLevel = [this](std::string truth, auto holds, double patience = 0) {
        // ShownLevel is asked anew at each check, since the level can go between two of them.
        witness.Always(std::move(truth), [holds] { return !ShownLevel() || holds(*ShownLevel()); }, patience);
    };
    // The flag is never cleared, so a single run under a cover keeps this rule broken for the rest
    // of the test.
    inLevel("the clock waits while the level is covered", [this](auto&) { return !_hasRunCovered; });
    inLevel(
        "the clock runs while the level can be played",
        [this, left = std::make_shared<int>()](auto&) {
            // The exchange comes before the other conditions, so the remembered count stays
            // current while the clock may rest. The count is a whole number and stands still
            // between ticks, which is why this rule has a patience of 1.3. The shared pointer lets
            // the const lambda and its copies update one count.
            bool hasMoved = std::exchange(*left, SecondsLeft()) != SecondsLeft();
            return hasMoved || !IsTimed() || IsCovered();
        },
        1.3);
    inLevel("the panel shows the line that is due", [](auto& level) { return ShowsDueLine(*level.View()); });
    inLevel("the line that is due lies on top of the board", HoldsDueLine, 2);
    inLevel("each prop's key shows how many there are", [](auto& level) {
        return std::ranges::all_of(level.View()->BottomPropsPanel->PropItemList(), [](auto& key) {
            return key->CountText->GetText() == PropItem::BadgeText(Owned(key->ItemDataConfig.PropId));
        });
    });
    witness.Always("the goods are those that the server has taken", [this] { return AreGoodsAsSaved(); }, 1);
    witness.Always("what was paid is there, once", [this] { return IsPaidForAsBought(); }, 1);
    witness.Always("no song plays behind the host", [this] { return !IsAway() || !IsSongHeard(); }, 0.2);
}

void ChancyPuzzleFixture::Play(double seconds) {
    // The acorns owned now are the baseline, so only what is gained from here on counts as bought.
    if (Data().UserData()) _acorns = Data().BaseData().AcornN;
    // Each pass does one thing. Focused and uncovered, it buys with a chance of 0.02, and GoOn
    // gets its turn in 0.98 * 0.6, about 59 in 100 passes. The random taps take the rest, and also
    // follow when GoOn finds nothing to do.
    for (double end = frame.RealTime() + seconds; frame.RealTime() < end;) {
        if (world.host.Game().Value().empty()) BeginStart();
        if (!world.host.Focused().Value())
            hand.Wait(Setup::Storm::Beat);
        else if (dice.Chance(0.02))
            BuyAcorns();
        else if (IsAway() || dice.Chance(0.4) || !GoOn())
            PlayAtRandom(0.1);
    }
}

void ChancyPuzzleFixture::PlayInStorm(double seconds) {
    Setup::Storm storm(world, witness, dice);
    double blownAt = 0;
    auto blowing = clock.Stepped.Subscribe([&](double) {
        // Steps come more often than disturbances should, so at least one Beat must pass between
        // two of them.
        if (frame.RealTime() < blownAt + Setup::Storm::Beat) return;
        blownAt = frame.RealTime();
        Disturb(storm);
    });
    Play(seconds);
    // Ends before Calm, so that no step stirs things up again, and before the locals that the
    // lambda holds by reference are gone.
    blowing.Dispose();
    storm.Calm();
}

void ChancyPuzzleFixture::Disturb(Setup::Storm& storm) {
    storm.Blow();
    // Holds back a single answer by 0.1 to 6 seconds.
    if (dice.Chance(0.03)) world.host.answers.Inject("request", {.lateSeconds = dice.Range(0.1f, 6.f)}, 1);
    if (!IsAway() && dice.Chance(0.01)) world.host.pages.OpenRecharge();
    WinElsewhere();
}

// Once the server has all that was done here: where both devices have changed something, the one with more changes
// wins. What the server has not heard of does not count.
void ChancyPuzzleFixture::WinElsewhere() {
    auto data = GameDataHander::Ins();
    if (!IsAway() || !world.host.Online().Value() || !data || !data->UserData()) return;
    auto own = data->UserData();
    auto server = ServerRecord();
    // Raised only from what is read back from the server. If a win takes its counter from 2 to 3,
    // this stays at 2 until a later call finds the 3 there.
    _wonElsewhere = std::max(_wonElsewhere, server.LevelData.GameStyleRemind.Value());
    bool isSaved = server.Version == own->Version && server.TotalDataVersion == own->TotalDataVersion;
    // Nobody plays there while this one still waits for a purchase to begin.
    bool isBuying = !Launcher::Model<LoadingModel>()->IsCanClose() || !Claims::Open(ClaimKind::Purchase).empty();
    if (!isSaved || isBuying) return;
    witness.Note("plays on another device");
    // The item and the counter go up together, so one number can later be checked against both.
    // The 30 changes put this record's version well ahead of the one held here.
    PlayElsewhere(30, [](UserData& theirs) {
        GameDataEx::AlterCount(theirs.GameData.Items, WonElsewhere, 1);
        theirs.LevelData.GameStyleRemind.Set(theirs.LevelData.GameStyleRemind.Value() + 1);
    });
}

void ChancyPuzzleFixture::ExpectAllThatWasWonElsewhere() {
    Start();
    // At least, not exactly: the last win may have reached the server after it was last read.
    EXPECT_GE(Owned(WonElsewhere), _wonElsewhere) << witness.Story();
    EXPECT_GE(Data().LevelData().GameStyleRemind.Value(), _wonElsewhere) << witness.Story();
}

bool ChancyPuzzleFixture::GoOn() {
    // Without a game context or rules no move is asked for, and the keys below are tried instead.
    if (auto move = Game::Context() && Rules() ? GoodPlayer::NextMove() : std::nullopt) {
        TryToMake(*move);
        return true;
    }
    // Stops at the first key that takes the tap, so at most one is pressed in a pass.
    bool hasTapped = std::ranges::any_of(std::array{"StartKey", "Btn_Start", "Continue", "ContinueButton"},
                                         [this](auto key) { return TapIfFree(key); });
    hand.Wait(Setup::Storm::Beat);
    return hasTapped;
}

void ChancyPuzzleFixture::BuyAcorns() {
    constexpr int64_t EnoughGold = 500;
    if (!TapIfFree("AcornBarView")) return;
    // Set before the purchase, and enough for the dearest pack, which costs 250.
    world.wallet.SetGold(EnoughGold);
    hand.Wait(1);
    TapIfFree("Btn_Purchase");
}

// Nothing else brings so many at once. Some may be spent in the same moment.
void ChancyPuzzleFixture::CountBoughtAcorns() {
    struct Pack {
        int64_t acorns, gold;
    };
    constexpr int64_t MostSpent = 300;
    auto data = GameDataHander::Ins();
    // The start takes the record first, and the newest acorns after it.
    if (!_acorns || !data || !data->UserData() || !ViewHelper::GetMediator<HomeMediator>()) return;
    // The exchange stores the new count while giving back the old, so each gain is seen in one
    // step only.
    int64_t gained = data->BaseData().AcornN - std::exchange(*_acorns, data->BaseData().AcornN);
    // Goes from the largest pack down and takes the first that fits. A gain of 1750 gives 2050
    // with the allowance: not above 3000, but above 1800, so 160 gold is added. A gain of 300 or
    // less matches no pack.
    for (auto [acorns, gold] : {Pack{3000, 250}, {1800, 160}, {600, 60}}) {
        if (gained + MostSpent <= acorns) continue;
        _goldForAcorns += gold;
        break;
    }
}

// Passes while no game runs or a purchase claim is open, since the two sums can only be compared
// once a purchase is settled.
bool ChancyPuzzleFixture::IsPaidForAsBought() {
    return !Game::Context() || !Game::Service<SaveDataService>() || !Claims::Open(ClaimKind::Purchase).empty() ||
           ServerUser().goldSpent == _goldForAcorns;
}

Held<LyricsMediator> ChancyPuzzleFixture::ShownLevel() {
    auto level = LyricsFightController::LevelScreen();
    return level && level->Visible() && level->View() && Rules() ? level : nullptr;
}

// While a change or a claim is on its way, the versions differ.
bool ChancyPuzzleFixture::AreGoodsAsSaved() {
    // An empty text means that the server has no key items yet, so there is nothing to compare.
    auto& text = ServerUser().saved.Text(StandIns::Marsh::RecordKey::KeyItems);
    auto data = GameDataHander::Ins();
    if (text.empty() || !data || !data->UserData()) return true;
    auto own = data->UserData()->KeyItems(), taken = ReadJson<KeyItemsData>(text);
    if (own.Version != taken.Version) return true;
    // Energy comes back meanwhile.
    return own.BaseData->AcornN == taken.BaseData->AcornN && own.BaseData->PowerN >= taken.BaseData->PowerN &&
           WriteJson(own.Items) == WriteJson(taken.Items);
}

bool ChancyPuzzleFixture::IsCovered() const { return IsAway() || !ShownLevel() || !ShownLevel()->SubViews().empty(); }

// Call this only inside a level, as the rules are used without a null check.
bool ChancyPuzzleFixture::IsTimed() const {
    auto rules = Rules();
    return Controller()->HasLevelBegun() && !Data().IsGameOver && !rules->GameTimeData.isInfinite && !rules->IsGuide &&
           !rules->IsToolPlaying;
}

// The game hears of the host a little later.
void ChancyPuzzleFixture::WatchClock() {
    constexpr double Notice = 0.1;
    // Moves along on every step in which the level is open to play, so it holds the moment the
    // present cover began.
    if (!ShownLevel() || !IsCovered()) _coveredSince = frame.RealTime();
    if (!ShownLevel()) return;
    auto song = Rules()->GameViewData.MusicName;
    bool isSameSong = std::exchange(_song, song) == song;
    // Only a fall counts: from 42 to 41 is a run, while added time is not. Both exchanges come
    // before the test below, so a new song's first count is never compared with the old song's on
    // the next step.
    bool hasRun = std::exchange(_secondsLeft, SecondsLeft()) > SecondsLeft();
    if (isSameSong && hasRun && frame.RealTime() > _coveredSince + Notice) _hasRunCovered = true;
}

} // namespace Quillmarsh
