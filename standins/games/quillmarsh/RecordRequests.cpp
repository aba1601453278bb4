/*
 * Keeps the game's two records and sells acorns for gold. Reading a record also hands out the
 * addresses of the level database and the configuration, which are made once for each edition and
 * then remembered. Whatever alters the user goes through _user.Change, and an error thrown inside
 * it discards the whole change, so the handlers may alter first and refuse later.
 */
#include "engine/core/Format.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "standins/games/quillmarsh/QuillmarshStandIn.h"
#include "standins/games/quillmarsh/documents/Configuration.h"
#include "standins/games/quillmarsh/documents/LevelDatabase.h"
#include <algorithm>

namespace StandIns {
namespace {

// The server itself uses only the price in gold. The number of acorns is for the game, which sends
// back its key items with them already added.
struct AcornPack {
    int productId, gold, num;
    FIELDS(productId, gold, num)
};
constexpr AcornPack AcornPacks[] = {{1, 60, 600}, {2, 160, 1800}, {3, 250, 3000}};

// What the game sends as "complete", for example
// {"ranks":[{"weekly":30}],"stages":[{"id":1,"styleId":1}]}. The stages are credited one by one,
// while weekly is the game's own count and is taken as it is.
struct PassReport {
    struct Rank {
        int weekly = 0;
        FIELDS(weekly)
    };
    struct Stage {
        int id = 0, styleId = 0;
        FIELDS(id, styleId)
    };

    std::vector<Rank> ranks;
    std::vector<Stage> stages;
    FIELDS(ranks, stages)
};

Marsh::RecordKey RecordKeyOf(const ApiRequest& request) {
    if (request.Text("key") == "BaseData") return Marsh::RecordKey::BaseData;
    if (request.Text("key") == "KeyItems") return Marsh::RecordKey::KeyItems;
    throw ApiError(ApiError::BadRequest, "There is no record with this key");
}

// The game sends a pass again until it has seen a reply.
void TakePasses(Marsh::UserFile& user, const PassReport& report, int week) {
    auto levels = Marsh::AllLevels();
    for (auto& stage : report.stages) {
        // A level is known by its number and style together, so number 1 in style 2 is another
        // level than number 1 in style 1.
        auto level =
            std::ranges::find_if(levels, [&](auto& row) { return stage == PassReport::Stage{row.number, row.style}; });
        // Earlier stages of the report may be entered already. The caller's Change drops them
        // along with the stored record.
        if (level == levels.end()) throw ApiError(ApiError::BadRequest, "There is no such level");
        // Without this a repeated pass would advance the daily task again.
        if (std::ranges::count(user.passed, level->Id())) continue;
        user.passed.push_back(level->Id());
        user.tasks.Count(Marsh::Chore::PassLevels);
    }
    // A report without ranks leaves the last known weekly count and its week alone.
    if (report.ranks.empty()) return;
    user.weekPasses = report.ranks.front().weekly;
    // The week is kept beside the count, so that the count can be told from one of a past week.
    user.week = week;
}

} // namespace

void QuillmarshStandIn::ServeRecords() {
    Serve("GET", "user/data", &QuillmarshStandIn::UserData);
    Serve("POST", "user/data", &QuillmarshStandIn::StoreUserData);
    Serve("GET", "products", &QuillmarshStandIn::Products);
    Serve("POST", "product", &QuillmarshStandIn::Buy);
    Serve("POST", "event/report", &QuillmarshStandIn::ReportEvent);
}

Json QuillmarshStandIn::UserData(const ApiRequest& request) {
    return Json::Object{{"userData", _user->saved.Text(RecordKeyOf(request))},
                        {"resource", Documents({request.language, _hurried})},
                        {"canBuyToken", int(_shopIsOpen)}};
}

// The revision is a digest, because the database holds the CDN's address, which is another in each run. It stands in
// both paths, since the game names its files by the path alone.
const Json& QuillmarshStandIn::Documents(const Marsh::Edition& edition) {
    // The lookup creates a null entry, which stands for "not made yet". If the writing below
    // fails, the entry stays null and the next request tries again.
    auto& resource = _documents[edition];
    if (!resource.IsNull()) return resource;
    auto database = Marsh::WriteLevelDatabase(edition, _maps);
    auto configuration = Marsh::WriteConfiguration(edition, ReadTable("tblanguageconfig"));
    // The digest has to be taken before the uploads, which move both texts away. Its first eight
    // digits and the language make the version.
    auto version = Format("{}-{}", ToHex(Hash::Md5(database + configuration)).substr(0, 8), edition.language);
    auto name = "quillmarsh-" + version;
    return resource = Json::Object{{"version", version},
                                   {"url", ""},
                                   {"dbUrl", world.cdn.Upload(name + ".db", std::move(database))},
                                   {"commonUrl", world.cdn.Upload(name + ".json", std::move(configuration))}};
}

Json QuillmarshStandIn::StoreUserData(const ApiRequest& request) {
    // An outdated record isn't stored, but that is no error here: its passes still count, and the
    // game gets its normal reply.
    _user.Change([&](auto& user) {
        user.saved.Store(RecordKeyOf(request), request.Text("data"));
        if (auto* report = request.parameters.Find("complete"))
            TakePasses(user, ReadJson<PassReport>(*report), world.calendar.ThisWeek());
    });
    return Json::Object();
}

Json QuillmarshStandIn::Products(const ApiRequest&) {
    std::vector packs(std::begin(AcornPacks), std::end(AcornPacks));
    return Json::Object{{"products", Json::From(packs)}, {"gold", world.wallet.Gold()}};
}

Json QuillmarshStandIn::Buy(const ApiRequest& request) {
    auto* pack = std::ranges::find(AcornPacks, request.Number("productId"), &AcornPack::productId);
    Require(pack != std::end(AcornPacks), "There is no such product");
    auto keyItems = request.Text("data");
    _user.Change([&](auto& user) {
        // A purchase changes the items, so one that leaves them as they are has come twice.
        if (keyItems == user.saved.Text(Marsh::RecordKey::KeyItems)) return;
        // This comes after the check for a repetition, so a purchase that is already paid is still
        // confirmed once the shop has closed.
        if (!_shopIsOpen)
            throw ApiError(ApiError::BadRequest, request.Say("Acorns aren't on sale now", "现在买不了橡子"));
        // Spending comes last, so a record that is refused as outdated costs no gold. If the gold
        // is short, the error takes the stored items back.
        Require(user.saved.Store(Marsh::RecordKey::KeyItems, keyItems), "The key items are out of date");
        if (!world.wallet.Spend(pack->gold, user.goldSpent))
            throw ApiError(Wallet::TooLittleGold, request.Say("Not enough gold", "金币不足"));
    });
    return Json::Object{{"gold", world.wallet.Gold()}};
}

Json QuillmarshStandIn::ReportEvent(const ApiRequest& request) {
    auto event = request.Text("event");
    // Both events are accepted, but entering the first level leaves no trace. Only the end of a
    // game counts, with its duration in seconds.
    Require(event == "enterFirstLevel" || event == "gameEnd", "There is no such event");
    if (event == "gameEnd")
        _user.Change([&](auto& user) { user.tasks.Count(Marsh::Chore::PlayAWhile, request.Number("duration")); });
    return Json::Object();
}

} // namespace StandIns
