/*
 * Checks the conventions for angles, the round trips between Euler angles, quaternions and
 * matrices, and the degenerate cases. Rotations are compared by where they take a point, since
 * different angles or signs can mean the same rotation.
 */
#include "engine/core/Geometry.h"
#include <gtest/gtest.h>

using namespace Engine;

static float Apart(Vec3 a, Vec3 b) { return (a - b).Length(); }

TEST(Geometry, AnglesAboutZTurnAnticlockwise) {
    EXPECT_LT(Apart(Quaternion::FromEuler({0, 0, 90}) * Vec3{1, 0, 0}, {0, 1, 0}), 1e-5);
    // -30 is expected back as 330, because Euler wraps into 0..360.
    EXPECT_LT(Apart(Quaternion::FromEuler({10, 200, -30}).Euler(), {10, 200, 330}), 1e-3);
}

TEST(Geometry, RotationsSurviveEveryConversion) {
    // Pitches of 90 and -90 reach the locked branch of Euler; half turns make w zero.
    const Vec3 point{1, 2, 3},
        cases[] = {{0, 0, 0}, {0, 180, 0}, {180, 0, 0}, {90, 40, 15}, {-90, 40, 15}, {130, 70, 300}};
    for (Vec3 angles : cases) {
        auto rotation = Quaternion::FromEuler(angles);
        // The mirroring is in x, the one axis where Scale reports it.
        auto matrix = Matrix::Compose({5, 6, 7}, rotation, {-2, 3, 4});
        EXPECT_LT(Apart(Quaternion::FromEuler(rotation.Euler()) * point, rotation * point), 1e-3);
        EXPECT_LT(Apart(matrix.Rotation() * point, rotation * point), 1e-4);
        EXPECT_LT(Apart(matrix.Scale(), {-2, 3, 4}), 1e-4);
        EXPECT_LT(Apart((matrix.Inverse() * matrix).Point(point), point), 1e-4);
    }
}

TEST(Geometry, SlerpTakesTheShorterWay) {
    // From 340 to 40 is 60 degrees forwards; half of that ends at 370, which is 10.
    auto half = Quaternion::Slerp(Quaternion::FromEuler({0, 0, 340}), Quaternion::FromEuler({0, 0, 40}), 0.5);
    EXPECT_NEAR(half.Euler().z, 10, 1e-3);
}

TEST(Geometry, AMatrixScaledToNothingGivesNumbersNotInfinities) {
    // The empty scale is zero on each axis, not one.
    auto flat = Matrix::Compose({1, 1, 1}, {}, {});
    EXPECT_EQ(flat.Inverse().Point({4, 5, 6}), Vec3{});
    EXPECT_EQ(flat.Rotation().w, 1);
}
