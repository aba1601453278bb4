#pragma once
#include "standins/servers/GameServer.h"
#include <list>

namespace StandIns::CatBand::Arena {

// A fight's messages on their way out. They keep their order, and one that a request has caused waits until the game
// has had time to act on the reply.
class Outbox {
public:
    static constexpr double SecondsAfterReply = 0.5;

    Outbox(GameServer& server, Room room) : _server(server), _room(std::move(room)) {}
    Outbox(const Outbox&) = delete;

    // Held by a request's handler.
    Subscription Answering();
    // The seconds until a message that is posted now can leave.
    double Delay() const { return _answering ? SecondsAfterReply : 0; }

    void Post(std::string action, Json content) { Add({std::move(action), std::move(content), false}); }
    void PostNumbered(std::string action, Json content);
    // Of the last that was posted, though it may not have left yet.
    int LastNumber() const { return _lastNumber; }

    void SendAll();
    void DropAll() { _letters.clear(); }

private:
    struct Letter {
        std::string action;
        Json content;
        bool numbered;
        // Empty once it may leave.
        Subscription wait;
    };

    void Add(Letter letter);
    void SendDue();

    GameServer& _server;
    Room _room;
    std::list<Letter> _letters;
    int _lastNumber = 0;
    bool _answering = false;
};

} // namespace StandIns::CatBand::Arena
