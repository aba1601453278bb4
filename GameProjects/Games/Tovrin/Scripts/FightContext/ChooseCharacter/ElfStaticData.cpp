/*
 * Holds the fixed list of elves with their names, skills and descriptions in several languages,
 * and finds one by id or code. The helpers at the top fill the language fields from a few texts,
 * so that a row gives each text once. The list is built on the first call and is const from then
 * on, so the pointers that the lookups return stay valid while the program runs.
 */
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ElfStaticData.h"
#include <algorithm>

namespace Tovrin {

namespace {

// Both traditional fields share one text, and English gets the simplified name: GetName("en") of
// elf 1 gives "泰酷辣". The order of the values has to match the order of ElfName's fields.
ElfName Named(const char* simplified, const char* traditional) {
    return {simplified, traditional, traditional, simplified};
}

// Unlike Named and the two description helpers, this takes an English text of its own.
SkillDescription Told(const char* simplified, const char* traditional, const char* english) {
    return {simplified, traditional, traditional, english};
}

// The simplified text goes into the first field and the second stays empty; Detailed fills these
// two the other way round. The remaining fields are the same in both.
ElfDescription Brief(const char* simplified, const char* traditional) {
    return {simplified, "", traditional, traditional, simplified};
}

ElfDescription Detailed(const char* simplified, const char* traditional) {
    return {"", simplified, traditional, traditional, simplified};
}

// The member pointer is the projection of the search, so one function serves both ids and codes.
// The result points into the shared list, or is null when nothing matches.
template <class T> const ElfData* FindElf(T ElfData::* field, const T& value) {
    auto& all = ElfStaticData::AllElves();
    auto found = std::ranges::find(all, value, field);
    return found == all.end() ? nullptr : &*found;
}

} // namespace

// The codes are compared exactly, and whatever is none of the three gets simplified Chinese, an
// empty code included.
const std::string& ElfName::GetName(const std::string& language) const {
    if (language == "tw") return ChineseTraditionalTW;
    if (language == "zh-hk") return ChineseTraditionalHK;
    return language == "en" ? English : ChineseSimplified;
}

// Skills marked "长效" (lasting) have 100 after the mark, and those marked "概率" (by chance) have 20
// to 40. A skill's numbers are also written out in its texts: the 40 of TKL stands in the effect,
// in the braces and in each language of Told, so a change has to be made in all of them. The ids
// run from 1 to 12 without a gap or a repeat, and no two codes are equal, so a lookup has at most
// one match.
const std::vector<ElfData>& ElfStaticData::AllElves() {
    // clang-format off
    static const std::vector<ElfData> all{
        {1, "TKL", 999, Named("泰酷辣", "泰酷辣"),
         {Named("变态辣", "變態辣"), "玩家触发“perfect”", "长效", 100, "额外得分 40", {40}, 0,
          Told("Perfect 时多得 40 分", "Perfect 時多得 40 分", "40 more for a Perfect")},
         Brief("又快又准，就是它的脾气。", "又快又準，就是它的脾氣。")},
        {2, "GETJ", 998, Named("公二头鸡", "公二頭雞"),
         {Named("暴走连肌", "暴走連肌"), "玩家答对", "长效", 100, "combo次数 +1", {2}, 0,
          Told("答对时连击多加一次", "答對時連擊多加一次", "A right answer counts twice for the combo")},
         Detailed("一旦连上，就停不下来。", "一旦連上，就停不下來。")},
        {3, "KLKL", 997, Named("恐龙抗狼", "恐龍抗狼"),
         {Named("双响炮", "雙響炮"), "玩家答对双数题", "长效", 100, "额外得分 80", {80}, 0,
          Told("双数题答对多得 80 分", "雙數題答對多得 80 分", "80 more in even rounds")},
         Detailed("凡事都爱成双成对。", "凡事都愛成雙成對。")},
        {4, "WLGD", 996, Named("我勒个豆", "我勒個豆"),
         {Named("豆看脸", "豆看臉"), "玩家答对", "长效", 100, "额外得分 [本次随机得分]", {10, 20, 30, 40, 50}, 0,
          Told("答对时随机多得 10 到 50 分", "答對時隨機多得 10 到 50 分", "10 to 50 more, by chance")},
         Detailed("得多少分，全看心情。", "得多少分，全看心情。")},
        {5, "DW", 995, Named("懂汪", "懂汪"),
         {Named("分数税", "分數稅"), "开局生效", "长效", 100, "基础得分变为 160", {160}, 0,
          Told("基础得分总是 160", "基礎得分總是 160", "The base score is always 160")},
         Detailed("底子厚，从不着急。", "底子厚，從不著急。")},
        {6, "XJZW", 994, Named("心机之蛙", "心機之蛙"),
         {Named("倍倍加", "倍倍加"), "玩家答对", "概率", 25, "额外得分 [本题得分]", {2}, 3,
          Told("答对时可能得双倍分", "答對時可能得雙倍分", "A right answer may score double")},
         Detailed("不鸣则已，一鸣惊人。", "不鳴則已，一鳴驚人。")},
        {7, "CY", 993, Named("葱鸭", "蔥鴨"),
         {Named("葱业绩", "蔥業績"), "玩家答对", "概率", 20, "变为答对 2次", {2}, 4,
          Told("答对时可能算作两次", "答對時可能算作兩次", "A right answer may count as two")},
         Detailed("好歌总要再来一遍。", "好歌總要再來一遍。")},
        {8, "BZJ", 992, Named("杯坐菊", "杯坐菊"),
         {Named("做局", "做局"), "对手答对", "概率", 25, "获得对方得分[本次技能得分]", {0.5}, 3,
          Told("可能拿走对手一半的得分", "可能拿走對手一半的得分", "May take half of the rival's points")},
         Detailed("总惦记着别人的分。", "總惦記著別人的分。")},
        {9, "RSGJ", 991, Named("人参公鸡", "人參公雞"),
         {Named("鸡哔你", "雞嗶你"), "对手答对", "概率", 20, "对方本轮不获得答题得分", {4}, 0,
          Told("可能让对手本轮不得分", "可能讓對手本輪不得分", "May cancel the rival's points")},
         Detailed("最爱让对手安静下来。", "最愛讓對手安靜下來。")},
        {10, "SN", 990, Named("蒜鸟", "蒜鳥"),
         {Named("洗白白", "洗白白"), "玩家答错or超时未答", "概率", 25, "答错视为答对", {3}, 0,
          Told("答错可能算作答对", "答錯可能算作答對", "A miss may count as right")},
         Detailed("错了也能补回来。", "錯了也能補回來。")},
        {11, "YYY", 989, Named("樱樱樱", "櫻櫻櫻"),
         {Named("娇作人", "嬌作人"), "开局生效", "长效", 100, "本轮选项为 3个", {3}, 0,
          Told("每轮遮住一个错误选项", "每輪遮住一個錯誤選項", "Covers one wrong card each round")},
         Detailed("一眼就能认出错的那张。", "一眼就能認出錯的那張。")},
        {12, "DM", 988, Named("达咩", "達咩"),
         {Named("咩有问题", "咩有問題"), "玩家答错or超时未答", "概率", 40, "本次答错不扣分", {2}, 0,
          Told("答错可能不扣分", "答錯可能不扣分", "A miss may cost nothing")},
         Detailed("天塌下来也先睡一觉。", "天塌下來也先睡一覺。")},
    };
    // clang-format on
    return all;
}

// Null for an id outside 1 to 12.
const ElfData* ElfStaticData::GetElfById(int elfId) { return FindElf(&ElfData::ElfId, elfId); }
const ElfData* ElfStaticData::GetElfByCode(const std::string& elfCode) { return FindElf(&ElfData::ElfCode, elfCode); }

std::vector<ElfData> ElfStaticData::GetElvesSortedByDescendingId() {
    // A copy, as the shared list is const. Sorted, it begins with 12 (DM) and ends with 1 (TKL).
    auto sorted = AllElves();
    std::ranges::sort(sorted, std::greater(), &ElfData::ElfId);
    return sorted;
}

} // namespace Tovrin
