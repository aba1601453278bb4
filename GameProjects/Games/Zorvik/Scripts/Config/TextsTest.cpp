/*
 * Registers the game's types first, then expects two scans of the language table to come back
 * empty: incomplete texts and unknown keys.
 */
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "setup/testing/LauncherFixture.h"
#include "setup/testing/TextChecks.h"

namespace Zorvik {

TEST_F(LauncherFixture, EveryTextIsInAllSixLanguagesAndEveryLayoutsKeyHasOne) {
    TypeRegistry::Add(ZorvikTypes());
    EXPECT_THAT(IncompleteTexts("Zorvik", "tblanguageconfig"), testing::IsEmpty());
    EXPECT_THAT(UnknownLangKeys("Zorvik", "tblanguageconfig"), testing::IsEmpty());
}

} // namespace Zorvik
