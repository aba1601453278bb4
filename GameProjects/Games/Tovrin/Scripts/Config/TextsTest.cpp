/*
 * Both tests expect an empty list from their helper for the packaged text table, so a failure
 * prints the entries at fault.
 */
#include "Tovrin/Testing/TovrinFixture.h"
#include "setup/testing/TextChecks.h"

namespace Tovrin {

TEST_F(TovrinFixture, EveryTextStandsInAllLanguages) {
    EXPECT_THAT(IncompleteTexts("Tovrin", "tbtarsellanguage"), testing::IsEmpty());
}

TEST_F(TovrinFixture, EveryKeyOfTheLayoutsHasAText) {
    EXPECT_THAT(UnknownLangKeys("Tovrin", "tbtarsellanguage"), testing::IsEmpty());
}

} // namespace Tovrin
