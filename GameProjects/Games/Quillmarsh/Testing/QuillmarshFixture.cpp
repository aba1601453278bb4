/*
 * Starts the game with a chosen user and lets a test read or change what the server holds.
 * ServerRecord joins the two saved texts into one record, and PlayElsewhere changes that record
 * and posts both parts back. Other methods make a request fail or read the tracked events.
 */
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "engine/core/Format.h"

namespace Quillmarsh {

QuillmarshFixture::QuillmarshFixture()
    : GameFixture("Quillmarsh", QuillmarshTypes(), StandIns::QuillmarshStandIn::PathPrefix) {
    // What the game logs in ordinary play, at every start and on a style's last level.
    AllowError("canBuyToken:");
    AllowError("查找配置表下");
}

// StartAtLevel(10) says "quillmarsh user level 10 30 200" first, so that the start already meets
// this user.
void QuillmarshFixture::StartAtLevel(int level, int energy, int acorns) {
    Say(Format("quillmarsh user level {} {} {}", level, energy, acorns));
    Start();
}

UserData QuillmarshFixture::ServerRecord() {
    using StandIns::Marsh::RecordKey;
    auto &record = ServerUser().saved.Text(RecordKey::BaseData),
         &keyItems = ServerUser().saved.Text(RecordKey::KeyItems);
    // A text not saved yet gives a default record, so a new user can be read too.
    auto newest = record.empty() ? UserData() : ReadJson<UserData>(record);
    auto items = keyItems.empty() ? KeyItemsData() : ReadJson<KeyItemsData>(keyItems);
    // The key items are saved on their own and may be ahead of the record. At equal versions the
    // record keeps its own.
    if (items.Version > newest.Version) newest.SetKeyItems(items);
    return newest;
}

void QuillmarshFixture::PlayElsewhere(int changes, const std::function<void(UserData&)>& play) {
    auto record = ServerRecord();
    play(record);
    // Raised after the play, so whatever it does to the versions, they end up higher by this many.
    record.Version += changes;
    record.TotalDataVersion += changes;
    auto post = [this](const char* key, const std::string& data) {
        world.host.requests.Ask({"POST", RecordPath, {{"game", "Quillmarsh"}, {"key", key}, {"data", data}}},
                                [](auto) {});
    };
    post("BaseData", WriteJson(record));
    post("KeyItems", WriteJson(record.KeyItems()));
}

void QuillmarshFixture::LoseAnswer(const std::string& path) {
    // Allowed before the fault is set, so the errors it causes in the log do not fail the test.
    for (auto told : {"HttpRequestException", "失败: "}) AllowError(told);
    world.server.http.Inject(StandIns::QuillmarshStandIn::PathPrefix + path, {.cutAfter = 1}, 1);
}

void QuillmarshFixture::LoseRequest(const std::string& path) {
    for (auto told : {"HttpRequestException", "失败: "}) AllowError(told);
    // The 502 takes the place of one reply; later requests go through as usual.
    world.server.http.Inject(StandIns::QuillmarshStandIn::PathPrefix + path, {.instead = ServerReply{"", 502}}, 1);
}

std::vector<Json> QuillmarshFixture::Tracked(const std::string& event) const {
    std::vector<Json> infos;
    for (auto& call : world.host.calls.Calls("reportBusiness")) {
        auto message = Json::Parse(call.arguments.at(0).As<std::string>());
        // For "clickStart" the action must be exactly "quillmarsh_clickStart"; the infos keep the
        // order of the calls.
        if (message["action"].AsText() == "quillmarsh_" + event) infos.push_back(message["info"]);
    }
    return infos;
}

} // namespace Quillmarsh
