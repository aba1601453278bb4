#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/core/TypeInfo.h"
#include <cstdint>

namespace Kesto::Kit::DataStruct {

ENUM(EUserBrisantType, None = 0, Gold = 10, Diamond = 30, Star = 60, Crown = 100)

// A user as the servers and the host app describe one. Memberships end at a time in milliseconds since 1970.
struct User {
    int64_t userId = 0;
    std::string portrait;
    std::string nickname;
    int gender = 0;
    int level = 0;
    int vipLevel = 0;
    int64_t vipExpires = 0;
    int isDisplayVip = 0;
    int64_t brisantExpires = 0;
    int brisantLevel = 0;
    int isDisplayBrisant = 0;
    FIELDS(userId, portrait, nickname, gender, level, vipLevel, vipExpires, isDisplayVip, brisantExpires, brisantLevel,
           isDisplayBrisant)

    // Keeps the user out of the log.
    std::string ToString() const { return Engine::FullTypeName(typeid(*this)); }

    // Whether the membership runs now, by the servers' clock, and whether the user also shows its mark.
    bool IsVip() const;
    bool IsShowVip() const { return isDisplayVip == 1 && IsVip(); }
    bool IsBrisant() const;
    bool IsShowBrisant() const { return isDisplayBrisant == 1 && IsBrisant(); }

    // By the level alone, expired or not.
    EUserBrisantType BrisantType() const;
};

} // namespace Kesto::Kit::DataStruct
