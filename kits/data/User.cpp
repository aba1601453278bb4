/*
 * Decides from level and expiry time whether a membership runs; the expiry millisecond itself
 * still counts.
 */
#include "kits/data/User.h"
#include "foundation/TimeHelper.h"

namespace Kesto::Kit::DataStruct {

bool User::IsVip() const { return vipLevel >= 1 && vipExpires >= AOT::TimeHelper::TimestampMs(); }

bool User::IsBrisant() const {
    return BrisantType() != EUserBrisantType::None && brisantExpires >= AOT::TimeHelper::TimestampMs();
}

EUserBrisantType User::BrisantType() const {
    using enum EUserBrisantType;
    // Highest first, so the first threshold reached wins: level 45 fails 100 and 60 and gives
    // Diamond.
    for (auto type : {Crown, Star, Diamond, Gold})
        if (brisantLevel >= int(type)) return type;
    return None;
}

} // namespace Kesto::Kit::DataStruct
