/*
 * Makes keys and picks the signing key, and derives streams of chance that can be repeated.
 */
#include "standins/WorldSettings.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "engine/io/Random.h"

namespace StandIns {

std::string NewKey() { return ToHex(SecureRandomBytes(16)); }

const std::string& WorldSettings::SigningKey() const {
    return EqualsIgnoringCase(environment, "AUDIT") || EqualsIgnoringCase(environment, "Release") ? releaseKey
                                                                                                  : testKey;
}

Random WorldSettings::RandomFor(std::string_view purpose, int64_t number) const {
    // Seed 1, purpose "camps" and number 3 make the text "1/camps/3", whose hash starts the
    // stream. The same three thus give the same draws in another run.
    return Random(Hash::Crc32(Hash::Md5(Format("{}/{}/{}", seed, purpose, number))));
}

} // namespace StandIns
