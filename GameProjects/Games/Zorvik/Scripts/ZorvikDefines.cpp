/*
 * Holds the tables and small functions that turn camps, cards, ranks and currencies into colours,
 * text keys and sprite names. The card tables are all built by ByCard, and several functions build
 * a name from the lower-case name of an enumerator. Renaming an enumerator therefore changes the
 * sprite that is asked for. The functions only put strings together and do not check that such a
 * sprite exists.
 */
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace ZorvikDefines {
namespace {

// The four endings go by position, in the order sing, challenge, quiz, singer; swapping two still
// compiles and gives the wrong card's name. The prefix "#" and the ending "2658A4" make "#2658A4".
// There is no entry for none, so calling at with it throws.
std::map<ZorvikCardType, std::string> ByCard(const std::string& prefix, const char* sing, const char* challenge,
                                             const char* quiz, const char* singer) {
    return {{ZorvikCardType::sing, prefix + sing},
            {ZorvikCardType::challenge, prefix + challenge},
            {ZorvikCardType::songquiz, prefix + quiz},
            {ZorvikCardType::singer, prefix + singer}};
}

template <class E> std::vector<E> AllBut(E none) {
    auto values = EnumValues<E>();
    std::erase(values, none);
    return values;
}

} // namespace

const std::map<EnumLevelDifficulty, std::string> LevelDifficultyToColorMaping{{EnumLevelDifficulty::easy, "#7DE8EC"},
                                                                              {EnumLevelDifficulty::normal, "#DA9AFF"},
                                                                              {EnumLevelDifficulty::hard, "#FFC157"}};

// The land follows from the camp's letters: S with J is blue, N with F green, N with T purple, and
// S with P yellow. The lambda keeps the short enumerator names out of the namespace.
const std::map<EnumMBTIType, EnumBackGroundLandsType> MBTIToLandsMaping = [] {
    using enum EnumMBTIType;
    using enum EnumBackGroundLandsType;
    return std::map<EnumMBTIType, EnumBackGroundLandsType>{
        {ESFJ, Blue},   {ESTJ, Blue},   {ISFJ, Blue},   {ISTJ, Blue},   {ENFJ, Green},  {ENFP, Green},
        {INFJ, Green},  {INFP, Green},  {ENTJ, Purple}, {ENTP, Purple}, {INTJ, Purple}, {INTP, Purple},
        {ESFP, Yellow}, {ESTP, Yellow}, {ISFP, Yellow}, {ISTP, Yellow}};
}();

const std::map<ZorvikCardType, std::string> CardNameLanguageKeyMaping =
    ByCard("", LanguageKey::SingCard, LanguageKey::ChallengeCard, LanguageKey::SongQuizCard, LanguageKey::SingerCard);
const std::map<ZorvikCardType, std::string> CardDescriptionLanguageKeyMaping =
    ByCard("", LanguageKey::SingCardDescription, LanguageKey::ChallengeCardDescription,
           LanguageKey::SongQuizCardDescription, LanguageKey::SingerCardDescription);
const std::map<ZorvikCardType, std::string> CardColorMaping = ByCard("#", "2658A4", "B36028", "8125A3", "2AA58A");
// The small icons of the sing card and the singer card bear each other's names.
const std::map<ZorvikCardType, std::string> CardIconPathMaping =
    ByCard("marrow_beck_public_buff_icon_", "singer", "rob", "guess", "sing");
const std::map<ZorvikCardType, std::string> CardBigIconPathMaping =
    ByCard("marrow_beck_pve_shop_icon_property_", "singing", "extreme", "guess_the_song", "singer");
// The small and big skins share their endings and differ only in the prefix: the sing card has
// default_resource_ck and default_max_ck.
const std::map<ZorvikCardType, std::string> CardDefaultSkinResSmallMaping =
    ByCard("default_resource_", "ck", "tzk", "cgk", "gsk");
const std::map<ZorvikCardType, std::string> CardDefaultSkinResBigMaping =
    ByCard("default_max_", "ck", "tzk", "cgk", "gsk");

// The button's value is the index, so the names must stay in the order of
// EnumReportHomeButtonType. A button added in the middle there needs its name at the same place
// here.
std::string ReportedName(EnumReportHomeButtonType button) {
    static constexpr const char* Names[]{"问号按钮", "关闭按钮", "每日任务", "排行榜",   "换阵营",  "我在哪",
                                         "战绩",     "开始游戏", "存档",     "背包",     "图鉴",    "成就",
                                         "商店",     "公告",     "设置",     "新手引导", "兴趣群聊"};
    // As an unsigned number a negative value becomes huge, so one comparison covers both ends.
    // With 17 names, the value 17 is reported as "17".
    return size_t(button) < std::size(Names) ? Names[size_t(button)] : std::to_string(int(button));
}

std::vector<EnumMBTIType> GetMbtiTypes() { return AllBut(EnumMBTIType::None); }

std::vector<ZorvikCardType> GetCardTypes() { return AllBut(ZorvikCardType::none); }

// A grade whose RankName is "SS" ends in "_ss".
std::string GetRankScoreImageName(const ChallengeModeGradeConfigData& grade) {
    return "marrow_beck_pve_public_img_score_" + ToLower(grade.RankName);
}

std::string GetLeaderCatImageName(EnumMBTIType camp) { return "cat_" + ToLower(EnumName(camp)); }

std::string GetRankNoImageName(int rank) { return Format("marrow_beck_pve_home_no{}", rank); }

// INFP with index 2 gives "infp_represent_2".
std::string GetRepresentImageName(EnumMBTIType camp, int index) {
    return Format("{}_represent_{}", ToLower(EnumName(camp)), index);
}

std::string GetStageResName(EnumMBTIType camp) {
    // INFP lies in the green land, so its stage ends in "_green". The check keeps at from throwing
    // for the camp None, which gets the land value 0, a number without an enumerator.
    auto land = MBTIToLandsMaping.contains(camp) ? MBTIToLandsMaping.at(camp) : EnumBackGroundLandsType{};
    return "marrow_beck_pve_home_bg_stage_" + ToLower(EnumName(land));
}

std::string GetResBoxIconName(EnumCurrencyType currency) {
    if (currency == EnumCurrencyType::Diamond) return "marrow_beck_pve_public_currency_diamond";
    if (currency == EnumCurrencyType::DriedFish) return "marrow_beck_pve_public_currency_dried_fish";
    Log::Error("资源图标类型异常");
    return "";
}

} // namespace ZorvikDefines

} // namespace Zorvik
