#pragma once
#include "engine/core/Error.h"
#include "standins/StandInsModule.h"
#include <memory>
#include <vector>

namespace StandIns {

class GameStandIn;
struct World;

// The stand-ins of all games.
class Games {
public:
    explicit Games(World& world);
    ~Games();

    const std::vector<std::shared_ptr<GameStandIn>>& All() const { return _all; }
    // Null for a game without one.
    GameStandIn* Find(std::string_view name) const;
    // Gives the first that is a T, in the order of adding, so a base class finds whichever derived
    // one was added first.
    template <class T> T& Get() const {
        for (auto& game : _all)
            if (auto* found = dynamic_cast<T*>(game.get())) return *found;
        throw Error("The world has no such stand-in");
    }

    template <class T> T& Add() {
        auto game = std::make_shared<T>(_world);
        _all.push_back(game);
        return *game;
    }

private:
    World& _world;
    std::vector<std::shared_ptr<GameStandIn>> _all;
};

} // namespace StandIns
