/*
 * Checks membership expiry, level thresholds and language fallback of the data records.
 */
#include "engine/io/SystemClock.h"
#include "foundation/Lang/Languages.h"
#include "foundation/TimeHelper.h"
#include "kits/data/LanguageTextTip.h"
#include "kits/data/User.h"
#include <gtest/gtest.h>

namespace Kesto::Kit::DataStruct {
namespace {

TEST(User, MembershipsEndByTheServersClock) {
    // Keeps the server time at the value given to VerifyTime, so that 5000 tests the last valid
    // millisecond and 5001 the first expired one.
    Engine::SystemClock::Freeze();
    AOT::TimeHelper::VerifyTime(5000, 0);
    User user{.vipLevel = 3, .vipExpires = 5000, .brisantExpires = 5000, .brisantLevel = 10, .isDisplayBrisant = 1};
    EXPECT_TRUE(user.IsVip());
    // The membership runs, but isDisplayVip has its default 0.
    EXPECT_FALSE(user.IsShowVip());
    EXPECT_TRUE(user.IsShowBrisant());

    AOT::TimeHelper::VerifyTime(5001, 0);
    EXPECT_FALSE(user.IsVip());
    EXPECT_FALSE(user.IsShowBrisant());
}

TEST(User, TheBrisantTypeIsTheHighestReached) {
    using enum EUserBrisantType;
    // Pairs such as 29 and 30 sit on both sides of a threshold.
    for (auto [level, type] : {std::pair{9, None}, {10, Gold}, {29, Gold}, {30, Diamond}, {99, Star}, {100, Crown}})
        EXPECT_EQ(User{.brisantLevel = level}.BrisantType(), type) << level;
}

TEST(LanguageTextTip, FollowsTheLanguageAndFallsBackToChinese) {
    LanguageTextTip tip{"cn", "en", "tw", "hk", "kr"};
    AOT::Languages::Instance()->SetLang("ko");
    EXPECT_EQ(tip.GetTip(), "kr");
    // The codes "ja" and "" are unlisted, so they get cn.
    for (auto [code, text] : {std::pair{"zh-tw", "tw"}, {"zh-hk", "hk"}, {"en", "en"}, {"ja", "cn"}, {"", "cn"}})
        EXPECT_EQ(tip.GetTip(code), text);
}

} // namespace
} // namespace Kesto::Kit::DataStruct
