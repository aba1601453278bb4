#include "standins/TraditionalCharacters.h"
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

void Replace(std::string& text, std::string_view from, std::string_view to) {
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
}

std::string InTraditionalChinese(std::string_view simplified, bool isHongKong) {
    auto text = ToTraditionalCharacters(simplified);
    for (auto& wording : Wordings) Replace(text, wording.converted, isHongKong ? wording.hongKong : wording.taiwan);
    return text;
}

} // namespace

std::string ToTraditionalCharacters(std::string_view simplified) {
    // Taiwan's forms, which people write; the plain table has the dictionaries' 爲, 羣 and 喫.
    static const opencc::SimpleConverter converter("s2tw.json");
    auto text = converter.Convert(std::string(simplified));
    Replace(text, "臺", "台");
    Replace(text, "溼", "濕");
    return text;
}

std::string InLanguage(std::string_view language, std::string_view english, std::string_view chinese) {
    if (language == "zh-CN") return std::string(chinese);
    if (language.starts_with("zh")) return InTraditionalChinese(chinese, language == "zh-HK");

    auto phrase = std::ranges::find(Phrasebook(), english, &Translation::english);
    if (phrase == Phrasebook().end() || english == chinese) return std::string(english);
    return std::string(language == "ja-JP" ? phrase->japanese : language == "ko-KR" ? phrase->korean : english);
}

} // namespace StandIns
