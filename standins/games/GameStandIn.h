#pragma once
#include "engine/io/Random.h"
#include "standins/World.h"

namespace StandIns {

// The other side of one game: its server, its plug-in in the host and its other players. It lies in a folder of its
// own, has a line in Games.cpp, and lives as long as the world. Its constructor plugs it in, and reads no files:
//     TovrinStandIn(World& world) : GameStandIn(world, "Tovrin") {
//         world.server.On("GET", "/v3/api/tovrin/home", [this](const ApiRequest&) { return _record->home; });
//         world.host.registry.Objects("com.zv.libostrel.plugin.TovrinPluginEntry").Add("switchToRank", …);
//         AddWords("set points N", "changes the record", [this](const Words& words) { SetPoints(words.Number(0)); });
//         AddKey("100 points", "100 分", "set points 100");
//     }
//     Kept<Record> _record{Name(), world.settings.user};
class GameStandIn {
public:
    struct Key {
        std::string english, chinese;
        // All of them, for world.situations.
        std::vector<std::string> words;
        // Whether they write over what the user has won.
        bool isCostly = false;
    };

    GameStandIn(const GameStandIn&) = delete;
    virtual ~GameStandIn() = default;

    // As the host starts the game, which is also the name of its package: "Tovrin".
    const std::string& Name() const { return _name; }
    // What the host's side offers while the game runs.
    const std::vector<Key>& Keys() const { return _keys; }

    // Gives or takes something that the server keeps for the user, and tells nobody.
    virtual void ChangeGoods(Random&) {}

    // Adds "tovrin USAGE" to the world's situations; see Situations::Add.
    template <class F> void AddWords(const std::string& usage, std::string help, F run) {
        world.situations.Add(WithName(usage), std::move(help), std::move(run));
    }

protected:
    // Adds the words "user new". A game whose "hint" is not the player's (MoveCommands.h) adds that like any other.
    GameStandIn(World& world, std::string name);

    // The JSON that the host starts the game with, unless whoever starts it gives another.
    virtual std::string StartParameters() { return {}; }
    // Drops all that the server knows of the user. The game is closed meanwhile.
    virtual void ForgetUser() {}

    // A key that says these words, without the game's name. There is room for six.
    void AddKey(std::string english, std::string chinese, const std::string& words);
    // For words that write over what the user has won: the key asks first.
    void AddCostlyKey(std::string english, std::string chinese, const std::string& words);
    // Closes the game if it runs, forgets the user here and on the device, runs `prepare` and starts the game again.
    void ReplaceUser(std::function<void()> prepare = {});

    int64_t UserId() const { return world.settings.user.userId; }
    bool IsRunning() const { return world.host.Game().Value() == _name; }
    // A table, or a table of texts, of the game's package. Raises an Error when there is none. Any thread may ask.
    Json ReadTable(const std::string& address) const;
    // Chance that is the same whenever it is asked for, also in a later start: RandomFor("camps", day).
    Random RandomFor(std::string_view purpose, int64_t number = 0) const;

    World& world;
    // The game's own stream of chance.
    Random random;

private:
    std::string WithName(const std::string& words) const;
    void DeleteDeviceSaves() const;

    std::string _name;
    std::vector<Key> _keys;
};

} // namespace StandIns
