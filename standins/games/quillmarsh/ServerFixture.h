/*
 * Builds a world with the packed content and speaks to the server as the game does, over the
 * host's requests. Replies come while frames are stepped, so the helpers step until they have one
 * and can be used like plain calls. Get expects success and parses the data, while Post returns
 * just the error number, so that refusals can be tested.
 */
#pragma once
#include "engine/assets/testing/PackedContent.h"
#include "engine/io/Database.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "standins/World.h"
#include <gmock/gmock.h>

namespace StandIns::Marsh {

// Plays the game's side of the wire, for tests.
class ServerFixture : public testing::Test {
protected:
    ServerFixture() { Restart(); }

    // The program ends and is started again.
    void Restart() {
        world.reset();
        world.emplace(WorldSettings{.contentFolder = Testing::PackedContent()});
        world->host.language.Set(HostLanguage::English);
    }

    HostApiReply Ask(std::string method, const std::string& path, UrlParameters parameters = {}) {
        parameters["game"] = "Quillmarsh";
        std::optional<HostApiReply> reply;
        // The callback writes to a local variable, so this must not return before the reply has
        // come.
        world->host.requests.Ask({method, "/v2/api/game/" + path, parameters}, [&](auto got) { reply = got; });
        EXPECT_TRUE(Testing::StepUntil([&] { return reply.has_value(); }));
        return reply.value();
    }
    Json Get(const std::string& path, UrlParameters parameters = {}) {
        auto reply = Ask("GET", path, parameters);
        EXPECT_EQ(reply.number, 0) << path << ": " << reply.error;
        return Json::Parse(reply.data);
    }
    // Answers the error number.
    int Post(const std::string& path, UrlParameters parameters) { return Ask("POST", path, parameters).number; }

    std::string Download(const Json& url) {
        auto response = Testing::Await(Web::Send({.url = url.AsText()}));
        EXPECT_EQ(response.status, 200) << url.AsText();
        return response.body;
    }
    Json Resource() { return Get("user/data", {{"key", "BaseData"}})["resource"]; }
    // Fetches the database of the host's present language anew for each query, so a changed
    // edition shows at once.
    template <class Row> std::vector<Row> Select(const std::string& sql) {
        Testing::TempFolder folder;
        Files::Write(folder / "levels.db", Download(Resource()["dbUrl"]));
        return Database(folder / "levels.db", Database::Mode::ReadOnly).Query<Row>(sql);
    }

    // Declared before the world, so it is still there while the world is torn down.
    Testing::LogCapture log;
    std::optional<World> world;
};

} // namespace StandIns::Marsh
