/*
 * Offers a repeatable generator, whose whole state is one 64-bit number, and bytes from OpenSSL.
 * The first takes its seed from the second unless it is given one; NewUuid uses only the second.
 */
#include "engine/io/Random.h"
#include "engine/core/Error.h"
#include "engine/io/Encoding.h"
#include <cmath>
#include <cstring>
#include <openssl/rand.h>

namespace Engine {

Random::Random() { std::memcpy(&_state, SecureRandomBytes(sizeof _state).data(), sizeof _state); }

Random& Random::Common() {
    static Random common;
    return common;
}

// SplitMix64.
uint64_t Random::Next() {
    uint64_t mixed = _state += 0x9E3779B97F4A7C15;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
    return mixed ^ mixed >> 31;
}

int Random::Range(int min, int max) {
    // In 64 bits, because the distance between two ints may not fit an int. Range(-2, 3) takes the
    // remainder by 5, 0 to 4, and gives -2 to 2.
    return max <= min ? min : int(min + int64_t(Next() % uint64_t(int64_t(max) - min)));
}

float Random::Range(float min, float max) {
    if (!(min < max)) return min;
    // Rounding to float can reach max, so the result is held to the float just below it.
    return std::fmin(float(min + (double(max) - min) * Value()), std::nextafter(max, min));
}

// Keeps the upper 53 bits, as many as a double holds exactly; the largest result is 1 - 2^-53.
double Random::Value() { return (Next() >> 11) * 0x1p-53; }

std::string SecureRandomBytes(size_t count) {
    std::string bytes(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), count) != 1)
        throw Error("The system gives no random bytes");
    return bytes;
}

std::string NewUuid() {
    auto bytes = SecureRandomBytes(16);
    // Marks version 4 here and the variant in byte 8, as the UUID standard asks.
    bytes[6] = char((bytes[6] & 0x0F) | 0x40);
    bytes[8] = char((bytes[8] & 0x3F) | 0x80);
    auto text = ToHex(bytes);
    for (size_t place : {8, 13, 18, 23}) text.insert(place, 1, '-');
    return text;
}

} // namespace Engine
