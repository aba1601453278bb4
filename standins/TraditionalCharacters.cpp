#include "standins/TraditionalCharacters.h"
#include "engine/core/Strings.h"
#include "standins/Phrasebook.h"
#include <algorithm>
#include <opencc.h>

namespace StandIns {
namespace {

struct Wording {
    std::string_view converted, taiwan, hongKong;
};

// What is right character by character, but written or said otherwise in the place, as the games' own texts do.
constexpr Wording Wordings[] = {
    {"“", "「", "「"},        {"”", "」", "」"},
    {"裡", "裡", "裏"},       {"著", "著", "着"},
    {"揹包", "背包", "背包"}, {"匹配", "配對", "配對"},
    {"充值", "儲值", "儲值"}, {"跑調", "走音", "走音"},
    {"當前", "目前", "目前"}, {"已發送", "已送出", "已送出"},
    {"舉報", "檢舉", "舉報"}, {"鼠標", "滑鼠", "滑鼠"},
    {"窗口", "視窗", "視窗"}, {"網絡", "網路", "網絡"},
    {"平局", "平手", "平手"},
};

std::string InTraditionalChinese(std::string_view simplified, bool isHongKong) {
    auto text = ToTraditionalCharacters(simplified);
    for (auto& wording : Wordings)
        text = ReplaceAll(text, wording.converted, isHongKong ? wording.hongKong : wording.taiwan);
    return text;
}

} // namespace

std::string ToTraditionalCharacters(std::string_view simplified) {
    // Taiwan's forms, which people write; the plain table has the dictionaries' 爲, 羣 and 喫.
    static const opencc::SimpleConverter converter("s2tw.json");
    return ReplaceAll(ReplaceAll(converter.Convert(std::string(simplified)), "臺", "台"), "溼", "濕");
}

std::string InLanguage(std::string_view language, std::string_view english, std::string_view chinese) {
    if (language == "zh-CN") return std::string(chinese);
    if (language.starts_with("zh")) return InTraditionalChinese(chinese, language == "zh-HK");

    auto phrase = std::ranges::find(Phrasebook(), english, &Translation::english);
    if (phrase == Phrasebook().end() || english == chinese) return std::string(english);
    return std::string(language == "ja-JP" ? phrase->japanese : language == "ko-KR" ? phrase->korean : english);
}

} // namespace StandIns
