/*
 * Keeps a fight's messages in one queue and sends from the front only. A letter that still waits
 * holds back all behind it, even those posted later without a wait of their own.
 */
#include "standins/games/zorvik/fight/Outbox.h"

namespace StandIns::CatBand::Arena {

Subscription Outbox::Answering() {
    _answering = true;
    return Subscription([this] { _answering = false; });
}

void Outbox::PostNumbered(std::string action, Json content) {
    ++_lastNumber;
    Add({std::move(action), std::move(content), true});
}

void Outbox::SendAll() {
    for (auto& letter : _letters) letter.wait.Dispose();
    SendDue();
}

void Outbox::Add(Letter letter) {
    auto& added = _letters.emplace_back(std::move(letter));
    if (!_answering) return SendDue();
    // The callback can keep a reference to the letter, because a std::list never moves its
    // elements when others are added or removed.
    added.wait = _server.followUps.AfterReply(SecondsAfterReply, [this, &added] {
        added.wait.Dispose();
        SendDue();
    });
}

void Outbox::SendDue() {
    while (!_letters.empty() && !_letters.front().wait) {
        auto letter = std::move(_letters.front());
        _letters.pop_front();
        if (letter.numbered)
            _server.rooms.SendOrdered(_room, letter.action, std::move(letter.content));
        else
            _server.rooms.Send(_room, letter.action, std::move(letter.content));
    }
}

} // namespace StandIns::CatBand::Arena
