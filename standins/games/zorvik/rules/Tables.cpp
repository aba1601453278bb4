/*
 * Turns the game's JSON tables into typed rows and answers lookups on them. The constructor reads
 * everything once; cats and outfits go into one list of skins, which the shop's products are then
 * checked against. Finders give null for an unknown id, Text falls back to the key, and Parameter
 * raises an error.
 */
#include "standins/games/zorvik/rules/Tables.h"
#include "engine/core/Strings.h"
#include "standins/PackedTexts.h"
#include <algorithm>

namespace StandIns::CatBand {
namespace {

// Outfits are numbered by set, then by kind: the second challenge outfit has set 1 and kind 2, so
// 201 + 10 + 1 = 212.
constexpr int FirstCatDecoration = 101, FirstOutfitDecoration = 201, DecorationsInASet = 10;

template <class Row> const Row* FindRow(const std::vector<Row>& rows, std::string Row::* key, std::string_view id) {
    auto found = std::ranges::find(rows, id, key);
    return found == rows.end() ? nullptr : &*found;
}

} // namespace

Tables::Tables(const std::function<Json(const std::string&)>& read)
    : levels(read("tblevelconfig").As<std::vector<Level>>()),
      bars(read("tbbossstageconfig").As<std::vector<Bar>>()),
      moons(read("tbgamestageconfig").As<std::vector<Moon>>()),
      questions(read("tbquestiondifficultyconfig").As<std::vector<QuestionSetting>>()),
      ratings(read("tbchallengemoderatingconfig").As<std::vector<Rating>>()),
      grades(read("tbchallengemodegradeconfig").As<std::vector<Grade>>()),
      _texts(read("tblanguageconfig")) {
    // The order counts: a cat's decoration number comes from the size of skins, which must hold
    // only cats until then, and AddProducts looks its items up among all skins.
    AddCats(read("tbcatskinconfig"), read("tbcatdamagebonusconfig"));
    AddOutfits(read("tbcardskinconfig"));
    AddProducts(read("tbshopconfig"));
    auto parameters = read("tbglobalconfig");
    for (auto& row : parameters.Items()) _parameters[row["Param_ID"].AsText()] = row["Values"].As<double>();
}

void Tables::AddCats(const Json& cats, const Json& bonuses) {
    for (auto& row : cats.Items()) {
        Skin cat{.id = row["Cat_ID"].AsText(),
                 .nameKey = row["Cat_Name"].AsText(),
                 .decorationId = FirstCatDecoration + int(skins.size()),
                 .isDefault = skins.empty()};
        // A cat whose buff matches no row keeps bonuses of zero.
        for (auto& buff : bonuses.Items())
            if (buff["Buff_ID"] == row["Cat_Buff"])
                cat.bonuses = {buff["Damage_Bonus_CK"].As<int>(), buff["Damage_Bonus_TZK"].As<int>(),
                               buff["Damage_Bonus_CGK"].As<int>(), buff["Damage_Bonus_GSK"].As<int>()};
        skins.push_back(cat);
    }
}

void Tables::AddOutfits(const Json& outfits) {
    for (auto& row : outfits.Items()) {
        auto kind = row["Card_Type"].As<CardKind>();
        // Counts the outfits of this kind added so far, so the first gets set 0 and is the
        // default.
        int set = std::ranges::count(skins, kind, &Skin::kind);
        skins.push_back({.id = row["Outfit_ID"].AsText(),
                         .nameKey = row["Outfit_Name"].AsText(),
                         .kind = kind,
                         .decorationId = FirstOutfitDecoration + set * DecorationsInASet + int(kind) - 1,
                         .isDefault = set == 0});
    }
}

void Tables::AddProducts(const Json& shop) {
    for (auto& row : shop.Items()) {
        if (row["Is_Show"].As<int>() != 1) continue;
        auto itemId = row["Items_ID"].AsText();
        auto* skin = FindSkin(itemId);
        // The id is read as a number only when it names no skin, since props alone go by number.
        auto* prop = skin ? nullptr : FindProp(row["Items_ID"].As<int>());
        if (!skin && !prop) throw Error("The shop sells the unknown item " + itemId);
        // The price column is a text that itself holds JSON, hence the second parsing.
        products.push_back({row["Product_ID"].AsText(), itemId, skin ? skin->Type() : prop->type,
                            Json::Parse(row["Price"].AsText())["PriceList"].As<std::vector<Product::Offer>>()});
    }
}

const Level* Tables::FindLevel(std::string_view id) const { return FindRow(levels, &Level::Level_ID, id); }

const Skin* Tables::FindSkin(std::string_view id) const { return FindRow(skins, &Skin::id, id); }

const Product* Tables::FindProduct(std::string_view id) const { return FindRow(products, &Product::id, id); }

// Needs a skin of that kind in the tables; the first one found is the one marked as default.
const Skin& Tables::DefaultSkin(CardKind kind) const { return *std::ranges::find(skins, kind, &Skin::kind); }

std::vector<Bar> Tables::BarsOf(const Level& level) const {
    auto found = bars;
    std::erase_if(found, [&](auto& bar) { return bar.Group_BossStage_ID != level.BOSS_Stage; });
    std::ranges::sort(found, {}, &Bar::BOOS_Stage);
    return found;
}

// Takes each bar's HP off the damage until it falls below zero. With bars of 100 and 200, damage
// 99 is in the first, 100 already in the second, and 300 or more stays in the second. A level
// without bars makes at() throw.
Bar Tables::BarAt(const Level& level, int64_t damage) const {
    auto all = BarsOf(level);
    for (auto& bar : all)
        if ((damage -= bar.Stage_Blood) < 0) return bar;
    return all.at(all.size() - 1);
}

double Tables::Parameter(const std::string& id) const {
    if (!_parameters.contains(id)) throw Error("There is no parameter " + id);
    return _parameters.at(id);
}

std::string Tables::Text(const std::string& key, std::string_view language) const {
    // Only the two named Chinese variants keep their region; others are cut to two letters, so
    // en-US becomes en.
    auto code = ToLower(language == "zh-TW" || language == "zh-HK" ? language : language.substr(0, 2));
    for (auto& row : _texts.Items())
        if (row["Key"].AsText() == key)
            if (auto texts = TextsByLanguage(row); texts.contains(code)) return texts[code];
    return key;
}

} // namespace StandIns::CatBand
