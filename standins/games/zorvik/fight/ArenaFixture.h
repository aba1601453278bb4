/*
 * Lets tests play a whole fight over the wire. Begin pairs the user with a fixed partner and
 * starts the fight, Next steps time until a named message comes, and Follow turns an Advice into
 * the request that carries it out. Messages are gathered in heard as they arrive, and read marks
 * how far Next has gone, so a test must ask for them in the order they come.
 */
#pragma once
#include "engine/interop/HostObject.h"
#include "standins/games/zorvik/LobbyFixture.h"
#include "standins/games/zorvik/fight/Advice.h"

namespace StandIns::CatBand::Arena {

// A message that the fight has sent.
struct Heard {
    std::string name;
    Json content;
    // The server's time when the message arrived.
    int64_t time = 0;

    // This may refer into content, so keep the Heard in a variable for as long as the result is
    // used.
    const Json& operator[](std::string_view path) const { return content.AtPath(path); }
    int64_t Number(std::string_view path) const { return (*this)[path].As<int64_t>(); }
    Json::Array Events() const {
        Json::Array events;
        // Each event is a text that holds JSON of its own, and so needs a second parse.
        for (auto& text : content["events"].As<std::vector<std::string>>()) events.push_back(Json::Parse(text));
        return events;
    }
    std::vector<std::string> EventNames() const {
        std::vector<std::string> names;
        for (auto& event : Events()) names.push_back(event["event"].AsText());
        return names;
    }
    // The first of that name; null for none.
    Json Event(const std::string& name) const {
        for (auto& event : Events())
            if (event["event"] == Json(name)) return event;
        return {};
    }
};

// Plays the game's side of a fight's wire, for tests.
class ArenaFixture : public LobbyFixture {
protected:
    ArenaFixture() {
        _hearing = world->server.rooms.arrived.Subscribe([this](auto&, auto& text) {
            auto message = Json::Parse(text);
            // Strips the prefix, so that OSTREL_ZORVIK_GAME_START is kept as GAME_START.
            heard.push_back(
                {ReplaceAll(message["action"].AsText(), Action(""), ""), message["content"], world->server.Now()});
        });
        auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelIMListener");
        // These do nothing, since heard is filled from the server's side above.
        for (auto method : {"onJoinRoomSucceed", "onDisconnected", "onReconnected"}) listener->On(method, [] {});
        listener->On("onReceivedIMMessage", [](std::string) {});
        _groups.Call("initialize", listener);
    }

    // With Juniper. Gives GAME_START.
    Heard Begin(const std::string& levelId, bool userIsFirst = true, std::optional<Save> save = {}) {
        auto& backstage = Zorvik().backstage;
        auto pairing = backstage.Pair(levelId, backstage.Person(PartnerId));
        pairing.userIsFirst = userIsFirst;
        pairing.save = save;
        // The record is told first, as for a real start: this is where a loaded save leaves the
        // list.
        backstage.Change([&](Profile& user) { user.BeginFight(pairing); });
        roomId = std::to_string(pairing.room.roomId);
        _groups.Call("joinRoom", pairing.room.groupId, false, "");
        // List and mark are reset together. With read left at 7, Next would miss the first seven
        // messages of the new fight.
        heard.clear();
        read = 0;
        Zorvik().fights.Begin(pairing);
        return Next("GAME_START");
    }
    // The user is first, has picked such a card, and is to play it.
    Heard ReachTurn(const std::string& levelId, const std::string& deal) {
        // The deal is set before the fight begins, so that it holds for the first cards.
        Say("deal " + deal);
        // The callbacks of GAME_START are answered before ROUND_START is waited for.
        CallBack(Begin(levelId));
        Next("ROUND_START");
        FollowAdvice();
        Next("PICKED_CARD");
        // Two picks are announced before the turn, so the first message would be too early to
        // return.
        return Next("PICKED_CARD");
    }

    // The next message of this name; those before it are passed over.
    Heard Next(const std::string& name) {
        // What has already come is searched before any time passes. Wait goes in steps of 0.125
        // seconds, so each 0.1 becomes 0.125 and the search gives up after about 125 seconds.
        for (int step = 0; step < 1000; ++step, Wait(0.1))
            while (read < heard.size())
                if (heard[read++].name == name) return heard[read - 1];
        throw Error("No " + name + " has come");
    }
    HostApiReply Request(const std::string& method, const std::string& path, UrlParameters parameters = {}) {
        // Replaces any roomId that the caller has given, so requests go to the present fight.
        parameters["roomId"] = roomId;
        return Ask(method, path, parameters);
    }
    // Answers the error number.
    int Do(const std::string& method, const std::string& path, const Json::Object& fields = {}) {
        UrlParameters parameters;
        // Fields may be numbers or texts, and go out as text: a cardId of 5 becomes "5".
        for (auto& [key, value] : fields) parameters[key] = value.AsText();
        return Request(method, path, parameters).number;
    }
    Json Snapshot() { return DataOf(Request("GET", "sync/play")); }
    void CallBack(const Heard& message) {
        // An event without callback parameters expects no answer and is skipped.
        for (auto& event : message.Events())
            if (auto callback = event["callbackParams"].AsText(); !callback.empty())
                Post("event/callback", {{"params", callback}});
    }

    // Carries the advice out and gives the error number, 0 for success. The score matters for Sing
    // alone.
    int Follow(const Advice& advice, int score = 95) {
        switch (advice.deed) {
        case Advice::Pick: return Do("POST", "player/card", {{"cardId", advice.cardId}});
        case Advice::Play:
            return Do("DELETE", "player/card", {{"cardId", advice.cardId}, {"targetCardId", advice.targetCardId}});
        case Advice::Pass: return Do("DELETE", "player/round");
        case Advice::Choose: return Do("POST", "select/snippet", {{"snippetId", advice.songId}});
        case Advice::Sing: return Do("POST", "sing/score", {{"snippetId", advice.songId}, {"score", score}});
        case Advice::Answer:
            return Do("POST", "songquiz/answer",
                      {{"subjectSeq", advice.questionNumber}, {"answerId", advice.answerId}});
        case Advice::SingSong: return Do("POST", "singer/sing", {{"musics", advice.songId}});
        case Advice::Revive: return Do("POST", "revive");
        // GiveUp is the one deed left for this branch; a new deed would land here too until it
        // gets a case.
        default: return Do("POST", "skip/revive");
        }
    }
    // Raises when there is no advice at the moment, so call it when the user is to act.
    void FollowAdvice(int score = 95) { EXPECT_EQ(Follow(Advise(TheFight()).value(), score), 0); }
    const Fight& TheFight() {
        if (!Zorvik().fights.IsRunning()) throw Error("No fight runs");
        // The reference is to the running fight, so fetch it anew after another has begun.
        return *Zorvik().fights.Running();
    }

    static constexpr int64_t PartnerId = People::FirstUserId + 1;
    std::string roomId;
    // Of the present fight, and how many of them Next has passed.
    std::vector<Heard> heard;
    size_t read = 0;

private:
    HostObject _groups{MessagePlugin::ClassName};
    Subscription _hearing;
};

} // namespace StandIns::CatBand::Arena
