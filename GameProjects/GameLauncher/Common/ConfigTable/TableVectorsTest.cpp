/*
 * Checks through vector3 that members are found by name, in whatever order they come.
 */
#include "GameLauncher/Common/ConfigTable/TableVectors.h"
#include <gtest/gtest.h>

namespace GameLauncher {

TEST(TableVectorsTest, EveryCoordinateMustBeANumber) {
    auto read = [](const char* text) { return vector3::Deserializevector3(Json::Parse(text)); };
    EXPECT_EQ(read(R"({"z": 3, "y": 0.1, "x": 1})").ToString(), "{ x:1,y:0.1,z:3,}");
    // One lacks z, one has it as a text, and one is an array.
    for (auto* bad : {R"({"x": 1, "y": 2})", R"({"x": 1, "y": 2, "z": "3"})", "[1, 2, 3]"})
        EXPECT_THROW(read(bad), JsonMismatchError) << bad;
}

} // namespace GameLauncher
