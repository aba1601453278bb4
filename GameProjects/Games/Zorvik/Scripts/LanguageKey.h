/*
 * Names the keys of the game's texts, so that code says what it shows instead of quoting table
 * ids. The constants hold keys and not texts: ZorvikContext hands the language table to AddTexts
 * at the start, and Game::Text then turns a key into words, so Days, "354", with 3 reads "3 days".
 * The strings must therefore match the table exactly, while a constant's name may change freely
 * along with its uses. Each is a plain character pointer, so == compares addresses and not the
 * text.
 */
#pragma once
#include <array>

namespace Zorvik {

// The keys of the game's texts, by what they say: Game::Text(LanguageKey::Days, 3).
namespace ZorvikDefines::LanguageKey {

// The guide and the home.
inline constexpr auto GuideComesNext = "001", GuideTakesMinutes = "002", StartGuide = "003", GuideTitle = "004",
                      GuideComplete = "186", StartJourney = "187", NotPassedToday = "011", CatsPassed = "007",
                      ChangeCamp = "008", ChooseCamp = "009", CampChangesWeekly = "010", WhereAmI = "013";

// DriedFish has the Chinese words for dried fish as its key, unlike the numbers beside it. Keep it
// as written; translating it here would make it a different key.
inline constexpr auto DriedFish = "小鱼干", Cancel = "300", Confirm = "301", Recharge = "315";

// Tasks.
inline constexpr auto DailyChallenge = "060", ClaimAfterChallenge = "062", ClaimSucceeded = "064", Completed = "357",
                      InProgress = "358", Claimable = "359";

// Skins and outfits.
inline constexpr auto DamageBonus = "132", HowToObtain = "133", UseSucceeded = "135", Damage = "139",
                      UseCancelled = "137", ExpiryDate = "334", ExpiresInHours = "336", ExpiresInMinutes = "337",
                      ExpiresWithinMinute = "338", Permanent = "202", TimedOutfitsInBackpack = "391",
                      PurchaseSucceeded = "303", PriceFrom = "350", Wardrobe = "L_Home_Gallery", Bag = "L_Home_Bag",
                      NotOnSale = "L_Context_NotOnSale";

// Saved games.
inline constexpr auto SaveStartsAtLastCard = "167", SaveReturnsProps = "168", SaveNeedsSameTeammate = "169",
                      SaveLimit = "170", TotalDamage = "171", SavesKeptFor = "353", Days = "354", Hours = "355",
                      Minutes = "356", SaveExpired = "329";

// Camps and the personality test.
struct Question {
    // Points to a literal, which lives as long as the program, so a Question can be copied without
    // owning anything.
    const char* text;
    // An answer is told by its position and not by its number: the first question lists "033"
    // before "032", the second "035" before "036". Do not sort them.
    std::array<const char*, 2> answers;
};
// Four questions with two answers each have 2 × 2 × 2 × 2 = 16 outcomes, as many as each
// personality list below has entries.
inline constexpr std::array<Question, 4> Questions{
    {{"031", {"033", "032"}}, {"034", {"035", "036"}}, {"037", {"039", "038"}}, {"040", {"041", "042"}}}};
// As said to the player and as said about the camp, in the order of CampCard.cpp.
inline constexpr std::array YourPersonalities{"043", "044", "045", "046", "047", "048", "049", "050",
                                              "051", "052", "053", "054", "055", "056", "057", "058"};
// Runs parallel to YourPersonalities: index 0 is "043" there and "368" here, index 15 is "058" and
// "383". The compiler takes each length from its own list, so an entry added to only one of them
// still compiles and leaves the two out of step.
inline constexpr std::array Personalities{"368", "369", "370", "371", "372", "373", "374", "375",
                                          "376", "377", "378", "379", "380", "381", "382", "383"};

// Levels and modes.
inline constexpr auto HeldCount = "080", Difficulty = "088", UnlockCondition = "090", StageDamageBonus = "091",
                      StageLyrics = "092", StageQuizQuestions = "093", StageSingerSongs = "094",
                      DailyFirstClear = "097", LevelLocked = "101", LeftToday = "317", BloodMoon = "320",
                      LunarEclipse = "321", LyricsHidden = "246", LyricsShuffled = "247", PlaceInSurvival = "312",
                      PlaceInConquest = "313";
// Survival and Conquest do not continue the T_Level numbers, so a key cannot be worked out by
// counting on from Easy.
inline constexpr auto Easy = "T_Level_401", Normal = "T_Level_402", Hard = "T_Level_403", Survival = "297",
                      Conquest = "298";

// Teams, and their way into a fight.
inline constexpr auto FindPartner = "105", StartTogether = "107", GetReady = "109", NotReadyYet = "110",
                      ContinueTogether = "174", InvitationSent = "173", RemovePartner = "104", BreakUpTeam = "111",
                      LeaveTeam = "331", TeamDisbanded = "112", NoTriesLeft = "106", ContinueSave = "175",
                      SaveIsUsedUp = "176", NotNow = "177", ConnectionLost = "360",
                      VoiceRoomRefused = "L_Match_VoiceRefused";
// A gap in the numbers is not a free key: "122", missing here between NobodyFound and
// SomebodyWaitsAt, is GotIt further down.
inline constexpr auto Searching = "117", SearchStopped = "118", LongWait = "119", NobodyFound = "121",
                      SomebodyWaitsAt = "123", ForPartner = "124", JoinThemThere = "125", KeepSearching = "126",
                      JoinThem = "127", TheyHaveStarted = "128", TeamCouldNotStart = "309", SearchGoesOn = "310";
// NotDuringAFight is what InLobby in ZorvikContext.cpp shows when the host asks for something in
// mid-fight.
inline constexpr auto NotDuringAFight = "330", CouldNotReEnter = "198", CannotReEnter = "384";

// Cards.
inline constexpr auto SingCard = "203", ChallengeCard = "204", SingerCard = "205", SongQuizCard = "206",
                      SingCardDescription = "207", ChallengeCardDescription = "208", SingerCardDescription = "209",
                      SongQuizCardDescription = "210";

// A fight: its turns, its props and its moons.
inline constexpr auto RoundNumber = "225", YouPickFirst = "228", PartnerPicksFirst = "229", PartnerPicks = "232",
                      YouPick = "233", DragCardIn = "238", YourTurn = "239", TurnOf = "244", PropUsed = "363",
                      TapCardToClear = "364", AimHammer = "365", AimEraser = "366", PropUsedUpInFight = "283",
                      PropUsedUpInRound = "284", MicOpenedToSing = "324", MicClosedAgain = "325", MicStaysOpen = "326",
                      MoonRises = "226", ChasingPlace = "345", AheadOfPlace = "346";

// Its challenges.
inline constexpr auto ChooseYourSong = "245", PartnerChooses = "248", GrabSong = "261", YouSing = "249",
                      PartnerSings = "258", SubmitAlready = "257", GuideVocalsLeft = "250", GuideVocalsUsedUp = "252",
                      FreeGuideVocals = "253", GuideVocalFailed = "255", GuideVocalUsed = "256", RecordWon = "396",
                      RecordUpgraded = "397", ChromaKept = "398";
inline constexpr auto NameSong = "211", NameByIntro = "212", NameByTune = "213", NameByLine = "214",
                      NameByStart = "215", FillBlank = "216", AnswerRevealed = "390";
// GiveUpCount and GivenUpCount differ by one letter but are separate texts, "181" and "269"; a
// mix-up compiles and shows only on the screen.
inline constexpr auto SongsBySomebody = "265", SongsBy = "267", SongsSung = "304", SongSungAlready = "271",
                      GiveUpCount = "181", GivenUpCount = "269", AlreadyGivenUp = "270";
// The numbers do not run on, so go through the array instead of counting up from the first. Its
// length comes from the list, now 3.
inline constexpr std::array SingerTips{"268", "388", "389"};

// Leaving it, saving it, and falling.
inline constexpr auto SkipGuide = "188", LeaveFight = "221", EndsUnsaved = "222", Leave = "220", PlayOn = "295",
                      PartnerHasLeft = "223", DuetTakesTwo = "224", GotIt = "122", RevivesAllowed = "184",
                      RevivedWith = "308";
// FollowOnceSaved, FollowIfAgreed and FollowIfSaved are three texts, "146", "152" and "158", and
// not spellings of one. The keys for the list of saved games itself are in the group further up.
inline constexpr auto SaveFight = "144", SaveForLater = "145", FollowOnceSaved = "146", AskToSave = "147",
                      AwaitingAnswer = "149", TakeBackRequest = "332", PartnerTookBackRequest = "333",
                      PartnerAsksToSave = "151", FollowIfAgreed = "152", RefuseSave = "153", AgreeToSave = "154",
                      PartnerRefusedSave = "150", PartnerOffline = "155", WaitOrSave = "156", FollowIfSaved = "158",
                      LeaveOfflinePartner = "157", SaveWithoutPartner = "141", Saved = "159", PlayOnWith = "160",
                      FindAmongSaves = "386", FightIsOver = "162", FightWithIsOver = "163", FindAmongRecords = "385",
                      TakeLook = "161", SavesAreFull = "142", SavesLeft = "143";

} // namespace ZorvikDefines::LanguageKey

namespace LanguageKey = ZorvikDefines::LanguageKey;

} // namespace Zorvik
