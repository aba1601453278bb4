#pragma once
#include "engine/core/Fields.h"
#include "engine/io/Random.h"
#include "standins/StandInsModule.h"
#include <cstdint>
#include <string>

namespace StandIns {

// As the servers and the host write a user.
struct UserRecord {
    int64_t userId = 0;
    std::string portrait, nickname;
    int gender = 0, level = 1, vipLevel = 0;
    int64_t vipExpires = 0;
    int isDisplayVip = 0;
    int64_t brisantExpires = 0;
    int brisantLevel = 0, isDisplayBrisant = 0;
    FIELDS(userId, portrait, nickname, gender, level, vipLevel, vipExpires, isDisplayVip, brisantExpires, brisantLevel,
           isDisplayBrisant)
};

// 32 random hexadecimal digits.
std::string NewKey();

struct WorldSettings {
    // Who is logged in to the host.
    UserRecord user{.userId = 10001, .nickname = "Mika", .gender = 2, .level = 12};
    // The folder that holds a folder for each packed package. The host names it at each start, and the CDN serves it.
    std::string contentFolder;

    // The host names it at each start. "AUDIT" and "Release" sign with the release key, all others with the test key.
    std::string environment = "TEST";
    // Made up anew for each world unless they are given. Whoever sends direct requests must be handed the first two.
    std::string testKey = NewKey(), releaseKey = NewKey(), tokenKey = NewKey();

    // Decides every chance.
    int64_t seed = 1;
    // Changes only the games' running streams: with a new one for each start, no two evenings go alike, while what is
    // drawn for a day or a week holds.
    int64_t visit = 0;
    FIELDS(user, contentFolder, environment, testKey, releaseKey, tokenKey, seed, visit)

    const std::string& SigningKey() const;
    // A stream of its own for each purpose and number.
    Random RandomFor(std::string_view purpose, int64_t number = 0) const;
};

} // namespace StandIns
