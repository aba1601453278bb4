#include "standins/WorldSettings.h"
#include "engine/core/Strings.h"
#include "engine/io/Encoding.h"
#include "engine/io/Random.h"

namespace StandIns {

std::string NewKey() { return ToHex(SecureRandomBytes(16)); }

const std::string& WorldSettings::SigningKey() const {
    return EqualsIgnoringCase(environment, "AUDIT") || EqualsIgnoringCase(environment, "Release") ? releaseKey
                                                                                                  : testKey;
}

} // namespace StandIns
