#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Json.h"
#include "engine/core/Subscription.h"
#include "engine/io/Random.h"
#include "standins/Situations.h"

namespace StandIns {

struct World;

// Each is what real servers and hosts are like now and then, though none breaks a promise:
// - slow: a few paths answer 5 to 20 s late, and always so much, while all others are quick
// - uneven: now and then one reply is 1 to 8 s late, so that those to later requests overtake it
// - hasty: a message does not wait for the reply to the request that has caused it, and comes before it
// - late: now and then a message comes 2 to 6 s late, the last one too
// - patient: a server that needs something of the client, a score or a sign that its show is over, waits without end
// - sparse: members that are empty are left out of replies and messages, or null
// - newer: lists hold what only the games' next version knows, and other people wear it; see NewerVersion.h
// - absent: the host's answers are now and then late, repeated or missing
// - silent: now and then the host keeps a callback for ever, and neither answers nor lets go of it
// - spending: gold and goods change behind the client's back, as if the user played on another device too
ENUM(Mood, slow, hasty, late, patient, sparse, newer, absent, spending, uneven, silent)

// The moods of the other side, for random plays and roads. A seed decides all that they do.
class Moods {
public:
    // Adds the words "mood NAME [SEED]", "mood silent SEED CALL..." and "mood none".
    explicit Moods(World& world);

    // It comes on top of those that last already.
    void Add(Mood mood, int64_t seed);
    // Silent for these calls only, and to every third of them: "enableMicrophone", "request".
    void AddSilence(const std::vector<std::string>& calls, int64_t seed);
    // Each of them by chance, and what they are.
    std::vector<Mood> AddSome(int64_t seed);
    void Clear();

private:
    // After those that are there already.
    void EditAll(const std::function<Json(const Json&)>& edit);
    void SpendNow();

    World& _world;
    Random _random;
    Subscription _spending;
};

} // namespace StandIns
