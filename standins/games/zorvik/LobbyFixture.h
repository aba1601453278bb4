#pragma once
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Strings.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "standins/games/zorvik/ZorvikStandIn.h"
#include <gmock/gmock.h>

namespace StandIns::CatBand {

// Plays the game's side of the lobby's wire, for tests. It begins on a Wednesday at 20:00.
class LobbyFixture : public testing::Test {
protected:
    using Names = std::vector<std::string>;

    LobbyFixture() {
        SystemClock::Freeze();
        SystemClock::SetZoneOffsetSeconds(0);
        SystemClock::SetUnixMilliseconds(1'798'056'000'000);
        Restart();
    }

    // The program ends and is started again.
    void Restart() {
        _listening.Dispose();
        world.reset();
        world.emplace(WorldSettings{.contentFolder = Testing::PackedContent()});
        world->host.language.Set(HostLanguage::English);
        _listening =
            world->server.rooms.arrived.Subscribe([this](auto&, auto& text) { _heard.push_back(Json::Parse(text)); });
    }

    ZorvikStandIn& Zorvik() { return world->games.Get<ZorvikStandIn>(); }
    const Profile& User() { return Zorvik().backstage.User(); }
    void Say(const std::string& words) { world->situations.Run(SplitWords("zorvik " + words)); }

    // A path that does not begin with a slash lies below the game's. The room's id is added.
    HostApiReply Ask(std::string method, const std::string& path, UrlParameters parameters = {}) {
        if (!parameters.Contains("matchId")) parameters["matchId"] = matchId;
        std::optional<HostApiReply> reply;
        world->host.requests.Ask({method, path.starts_with('/') ? path : PathPrefix + path, parameters},
                                 [&](auto got) { reply = got; });
        EXPECT_TRUE(Testing::StepUntil([&] { return reply.has_value(); }));
        return reply.value();
    }
    Json DataOf(const HostApiReply& reply) {
        EXPECT_EQ(reply.number, 0) << reply.error;
        return Json::Parse(reply.data);
    }
    Json Get(const std::string& path, UrlParameters parameters = {}) { return DataOf(Ask("GET", path, parameters)); }
    // Answers the error number.
    int Post(const std::string& path, UrlParameters parameters = {}) { return Ask("POST", path, parameters).number; }

    void Wait(double seconds) {
        for (constexpr double Step = 0.125; seconds > 0; seconds -= Step) {
            SystemClock::Advance(Step);
            frame.Step(Step);
        }
    }
    // The names of the messages that come in so many seconds, or have come since the last call.
    Names Hear(double seconds) {
        Wait(seconds);
        Names names;
        for (auto& message : std::exchange(_heard, {})) {
            names.push_back(message["action"].AsText().substr(Action("").size()));
            last[names.back()] = message["content"];
        }
        return names;
    }

    Testing::LogCapture log;
    std::optional<World> world;
    std::string matchId;
    // The contents of what was heard, by name.
    std::map<std::string, Json> last;

private:
    std::vector<Json> _heard;
    Subscription _listening;
};

} // namespace StandIns::CatBand
