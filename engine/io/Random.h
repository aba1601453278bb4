#pragma once
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

// Random numbers for play. One seed gives one sequence, on every machine.
class Random {
public:
    // Seeded by the system.
    Random();
    explicit Random(uint64_t seed) : _state(seed) {}
    // The main thread's generator. Tests and the player seed it: Random::Common() = Random(7).
    static Random& Common();

    // From `min` up to but without `max`; `min` when the range is empty.
    int Range(int min, int max);
    float Range(float min, float max);
    // From 0 up to but without 1.
    double Value();
    bool Chance(double probability) { return Value() < probability; }
    uint64_t Next();

    template <class T> void Shuffle(std::vector<T>& items) {
        for (int last = int(items.size()) - 1; last > 0; --last) std::swap(items[last], items[Range(0, last + 1)]);
    }

private:
    uint64_t _state;
};

// From the system's cryptographic source, for any thread.
std::string SecureRandomBytes(size_t count);
// 36 characters, lower case: "1b4e28ba-2fa1-41d2-883f-0016d3cca427".
std::string NewUuid();

} // namespace Engine
