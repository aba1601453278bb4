/*
 * Keeps a fixed table of how invited friends behave, and finds a friend's row by user id, which is
 * the row's person number counted from People::FirstUserId.
 */
#include "standins/games/zorvik/rules/Friends.h"
#include "standins/servers/People.h"

namespace StandIns::CatBand {
namespace {

const std::vector<Manner>& Manners() {
    using enum Manner::Deed;
    // Juniper() takes the front row, so the order matters. Person 5 joins after 3 seconds and
    // turns the microphone on at 4.
    static const std::vector<Manner> manners{
        {1, "C_002", true, {{2, Join}, {2, Ready}}},
        {4, "C_001", false, {{3, Join}, {2, ChangeCat}, {2, Ready}}},
        {5, "C_004", false, {{3, Join}, {1, MicrophoneOn}, {2, Ready}, {2, Unready}, {2, Ready}}},
        {19, "C_008", false, {{2, Join}, {8, Leave}}},
        {12, "C_007", false, {}},
    };
    return manners;
}

} // namespace

int64_t Manner::UserId() const { return People::FirstUserId + person; }

const Manner* FriendsManner(int64_t userId) {
    for (auto& manner : Manners())
        if (manner.UserId() == userId) return &manner;
    return nullptr;
}

const Manner& Juniper() { return Manners().front(); }

} // namespace StandIns::CatBand
