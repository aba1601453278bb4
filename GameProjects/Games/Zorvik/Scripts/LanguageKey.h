#pragma once
#include <array>

namespace Zorvik {

// The keys of the lobby's texts, by what they say: Band::Text(LanguageKey::Days, 3).
namespace ZorvikDefines::LanguageKey {

// The guide and the home.
inline constexpr auto GuideComesNext = "001", GuideTakesMinutes = "002", StartGuide = "003", GuideTitle = "004",
                      GuideComplete = "186", StartJourney = "187", NotPassedToday = "011", CatsPassed = "007",
                      ChangeCamp = "008", ChooseCamp = "009", CampChangesWeekly = "010", WhereAmI = "013",
                      BackToTop = "014";

inline constexpr auto DriedFish = "小鱼干", Cancel = "300", Confirm = "301", Recharge = "315";

// Tasks.
inline constexpr auto DailyChallenge = "060", ClaimAfterChallenge = "062", Claimed = "063", ClaimSucceeded = "064",
                      ClaimFailed = "065", Completed = "357", InProgress = "358", Claimable = "359";

// Skins and outfits.
inline constexpr auto TotalAttributes = "314", InUse = "115", OnStage = "316", DamageBonus = "132", HowToObtain = "133",
                      UseSucceeded = "135", Damage = "139", UseCancelled = "137", ExpiryDate = "334",
                      YearMonthDay = "335", ExpiresInHours = "336", ExpiresInMinutes = "337",
                      ExpiresWithinMinute = "338", OutfitExpired = "339", ExpiringSoon = "340", Permanent = "202",
                      TimedOutfitsInBackpack = "391", PurchaseSucceeded = "303", PriceFrom = "350";

// Saved games.
inline constexpr auto SaveStartsAtLastCard = "167", SaveReturnsProps = "168", SaveNeedsSameTeammate = "169",
                      SaveLimit = "170", TotalDamage = "171", SavesKeptFor = "353", Days = "354", Hours = "355",
                      Minutes = "356", NoSaves = "367", SaveExpired = "329";

// Camps and the personality test.
inline constexpr auto ChooseYourCamp = "022", TakeQuickTest = "023", CurrentCamp = "024", TestResult = "025",
                      PersonalityTest = "027", YourPersonalityIs = "028", JoinThisCamp = "029",
                      ChooseAnotherCamp = "030";
struct Question {
    const char *text, *firstAnswer, *secondAnswer;
};
inline constexpr std::array<Question, 4> Questions{
    {{"031", "032", "033"}, {"034", "035", "036"}, {"037", "038", "039"}, {"040", "041", "042"}}};
// The sixteen, as said to the player and as said about a camp.
inline constexpr std::array YourPersonalities{"043", "044", "045", "046", "047", "048", "049", "050",
                                              "051", "052", "053", "054", "055", "056", "057", "058"};
inline constexpr std::array Personalities{"368", "369", "370", "371", "372", "373", "374", "375",
                                          "376", "377", "378", "379", "380", "381", "382", "383"};

// Levels and modes.
inline constexpr auto HeldCount = "080", Difficulty = "088", Locked = "089", UnlockCondition = "090",
                      StageDamageBonus = "091", StageLyrics = "092", StageQuizQuestions = "093",
                      StageSingerSongs = "094", BestEver = "095", NoneYet = "096", DailyFirstClear = "097",
                      NotAchieved = "098", ToBeClaimed = "099", ChallengesLeftToday = "100", LevelLocked = "101",
                      LeftToday = "317", SurvivalMode = "318", ConquestMode = "319", BloodMoon = "320",
                      LunarEclipse = "321", LyricsHidden = "246", LyricsShuffled = "247";

// Cards.
inline constexpr auto SingCard = "203", ChallengeCard = "204", SingerCard = "205", SongQuizCard = "206",
                      SingCardDescription = "207", ChallengeCardDescription = "208", SingerCardDescription = "209",
                      SongQuizCardDescription = "210";

} // namespace ZorvikDefines::LanguageKey

} // namespace Zorvik
