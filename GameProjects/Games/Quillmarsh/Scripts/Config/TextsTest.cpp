/*
 * Checks the text table against its languages and the layouts; both helpers return what they find,
 * so a failure names the gaps.
 */
#include "Quillmarsh/Testing/QuillmarshFixture.h"
#include "setup/testing/TextChecks.h"

namespace Quillmarsh {

TEST_F(QuillmarshFixture, EveryTextStandsInAllLanguages) {
    EXPECT_THAT(IncompleteTexts("Quillmarsh", "tblanguageconfig"), testing::IsEmpty());
}

TEST_F(QuillmarshFixture, EveryKeyOfTheLayoutsHasAText) {
    EXPECT_THAT(UnknownLangKeys("Quillmarsh", "tblanguageconfig"), testing::IsEmpty());
}

} // namespace Quillmarsh
