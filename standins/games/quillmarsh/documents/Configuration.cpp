/*
 * Writes the game's configuration for one edition as a JSON text: items, prices, energy packs, the
 * order of the props, all interface texts and the pace at which energy returns. The packed texts
 * are read first, because the items take their names from them. The rest comes from the item
 * table, where an item's kind decides which lists it joins.
 */
#include "standins/games/quillmarsh/documents/Configuration.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "standins/PackedTexts.h"
#include "standins/TraditionalCharacters.h"
#include "standins/games/quillmarsh/rules/Items.h"
#include <algorithm>
#include <map>

namespace StandIns::Marsh {
namespace {

struct TextRow {
    int ID;
    std::string ZH_CN, ZH_HK, ZH_TW, EN;
    FIELDS(ID, ZH_CN, ZH_HK, ZH_TW, EN)
};

std::vector<TextRow> TextRows(const Edition& edition, const Json& packedTexts) {
    // Picks what goes into the EN column: "ja" for a Japanese edition, but plain English where the
    // lyrics aren't in the English tongue.
    auto own = edition.Lyrics() == Tongue::English ? edition.language.substr(0, 2) : "en";
    std::vector<TextRow> rows;
    for (auto& row : packedTexts.Items()) {
        auto id = ParseInt(row["Key"].AsText());
        // One bad key stops the whole configuration, so the mistake in the texts can't go
        // unnoticed.
        if (!id) throw Error(Format("Quillmarsh's text \"{}\" needs a number for its key", row["Key"].AsText()));
        auto in = TextsByLanguage(row);
        rows.push_back({*id, in["zh"], in["zh-hk"], in["zh-tw"], in[own].empty() ? in["en"] : in[own]});
    }
    return rows;
}

// The game shows it as it stands, so a prop is called here what the game's texts call it.
std::string ItemName(const ItemTerms& terms, const Edition& edition, const std::vector<TextRow>& texts) {
    // Without a text of its own, or with an id that the texts lack, the item falls back to the
    // name in the item table.
    auto row = std::ranges::find(texts, terms.nameId, &TextRow::ID);
    if (terms.nameId == 0 || row == texts.end()) return InLanguage(edition.language, terms.english, terms.chinese);
    if (edition.language == "zh-CN") return row->ZH_CN;
    if (edition.language == "zh-HK") return row->ZH_HK;
    return edition.language == "zh-TW" ? row->ZH_TW : row->EN;
}

// The description's text follows the name's directly, so a name with id 7 has its description at
// 8. Without a name both are 0.
Json ItemRow(const ItemTerms& terms, std::string name) {
    return Json::Object{
        {"PropId", int(terms.item)},          {"PropName", std::move(name)},
        {"PropNameLanguageId", terms.nameId}, {"PropIllustrationLanguageId", terms.nameId ? terms.nameId + 1 : 0},
        {"PropParameter", terms.amount},      {"UnlockLevel", terms.taughtAt}};
}

} // namespace

std::string WriteConfiguration(const Edition& edition, const Json& packedTexts) {
    auto texts = TextRows(edition, packedTexts);
    Json::Array items, prices, packs, bar;
    for (auto& terms : ItemTable) {
        items.push_back(ItemRow(terms, ItemName(terms, edition, texts)));
        if (terms.kind == ItemKind::Prop || terms.kind == ItemKind::Rescue)
            prices.push_back(Json::Object{{"PropId", int(terms.item)}, {"Tokens", terms.price}});
        else if (terms.kind == ItemKind::EnergyPack)
            packs.push_back(
                Json::Object{{"ID", int(packs.size()) + 1}, {"Tokens", terms.price}, {"Stamina", terms.amount}});
    }
    // The fields are evaluated from left to right, so ID raises the place and Sequence then
    // repeats the same number, beginning with 1.
    for (int place = 0; auto& terms : Props())
        bar.push_back(
            Json::Object{{"ID", ++place}, {"PanelId", 1}, {"PropOrder", int(terms.item)}, {"Sequence", place}});

    Json document = Json::Object{{"Prop", items}, {"PropPrice", prices}, {"Stamina", packs}, {"PanelProp", bar}};
    document.Set("Lang", Json::From(texts));
    document.Set("Extra", Json::Object{{"PowerRecoverUnit", std::to_string(edition.SecondsForEnergy())}});
    for (auto unread : {"Token", "Panel", "Postcard", "CollectionVolumes"}) document.Set(unread, Json::Array());
    return document.Write();
}

} // namespace StandIns::Marsh
