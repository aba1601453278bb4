/*
 * Computes rotations, rectangles and matrices. Products of quaternions and of matrices apply the
 * right operand first, so FromEuler and Compose read from right to left. The quaternion code
 * counts on unit length, and products are not normalized again. Zero-length vectors and flattened
 * matrices give zeros or the identity instead of a division by zero.
 */
#include "engine/core/Geometry.h"
#include <algorithm>
#include <cmath>

namespace Engine {

float WrapDegrees(float degrees) {
    float wrapped = std::fmod(degrees, 360.f);
    if (wrapped < 0) wrapped += 360;
    // Adding 360 to a tiny negative number rounds to 360 itself, and fmod of -360 is -0; both
    // become plain 0. -30 gives 330.
    return wrapped == 360 || wrapped == 0 ? 0 : wrapped;
}

float Vec2::Length() const { return std::hypot(x, y); }

float Vec3::Length() const { return std::sqrt(Dot(*this, *this)); }

Vec3 Vec3::Normalized() const {
    float length = Length();
    return length > 0 ? *this / length : Vec3{};
}

Rect Rect::Intersection(Rect other) const {
    Vec2 min{std::max(x, other.x), std::max(y, other.y)};
    // Rectangles that lie apart give a negative extent here, which the return cuts to 0: x 0..4
    // and 6..8 give 4 - 6 = -2.
    Vec2 max{std::min(Max().x, other.Max().x), std::min(Max().y, other.Max().y)};
    return {min.x, min.y, std::max(max.x - min.x, 0.f), std::max(max.y - min.y, 0.f)};
}

Quaternion Quaternion::AboutAxis(Vec3 axis, float degrees) {
    float half = Radians(degrees) / 2;
    // A zero axis stays zero here, so the result has unit length only if the angle is 0 too. Slerp
    // between equal rotations relies on that case.
    Vec3 v = axis.Normalized() * std::sin(half);
    return {v.x, v.y, v.z, std::cos(half)};
}

Quaternion Quaternion::FromEuler(Vec3 degrees) {
    // No angles, or z alone, need no product, and zero angles give the exact identity.
    if (degrees == Vec3{}) return {};
    Quaternion roll = AboutAxis({0, 0, 1}, degrees.z);
    if (degrees.x == 0 && degrees.y == 0) return roll;
    return AboutAxis({0, 1, 0}, degrees.y) * AboutAxis({1, 0, 0}, degrees.x) * roll;
}

Quaternion Quaternion::Slerp(Quaternion from, Quaternion to, float t) {
    // The turn that leads from one to the other, in the frame of `from`; hence it is multiplied on
    // the right below.
    Quaternion turn = from.Inverse() * to;
    Vec3 axis{turn.x, turn.y, turn.z};
    // A quaternion and its negative are the same rotation: take the shorter way.
    float degrees = Degrees(2 * std::atan2(axis.Length(), std::abs(turn.w)));
    return from * AboutAxis(turn.w < 0 ? -axis : axis, degrees * t);
}

Vec3 Quaternion::Euler() const {
    Vec3 right = *this * Vec3{1, 0, 0}, up = *this * Vec3{0, 1, 0}, forward = *this * Vec3{0, 0, 1};
    float level = std::hypot(forward.x, forward.z);
    // Pitch comes out within 90 degrees of level. {130, 70, 300} returns as {50, 250, 120}, other
    // angles for the same rotation.
    float pitch = std::atan2(-forward.y, level);
    // Looking straight up or down, yaw and roll turn about the same axis.
    bool locked = level < 1e-4f;
    // When locked, roll is set to 0 and yaw carries both turns: {90, 40, 15} becomes {90, 25, 0}.
    float yaw = locked ? std::atan2(-right.z, right.x) : std::atan2(forward.x, forward.z);
    float roll = locked ? 0 : std::atan2(right.y, up.y);
    return {WrapDegrees(Degrees(pitch)), WrapDegrees(Degrees(yaw)), WrapDegrees(Degrees(roll))};
}

Quaternion Quaternion::operator*(Quaternion first) const {
    Vec3 a{x, y, z}, b{first.x, first.y, first.z};
    // The cross product makes the order matter: `first` acts on a point before this one does.
    Vec3 v = b * w + a * first.w + Cross(a, b);
    return {v.x, v.y, v.z, w * first.w - Dot(a, b)};
}

Vec3 Quaternion::operator*(Vec3 point) const {
    Vec3 axis{x, y, z};
    // Gives q * point * inverse(q) without building either product; it holds only for unit length.
    Vec3 twice = Cross(axis, point) * 2;
    return point + twice * w + Cross(axis, twice);
}

namespace {

Matrix FromColumns(Vec3 a, Vec3 b, Vec3 c, Vec3 d) {
    return {{a.x, a.y, a.z, 0, b.x, b.y, b.z, 0, c.x, c.y, c.z, 0, d.x, d.y, d.z, 1}};
}

} // namespace

Matrix Matrix::Compose(Vec3 translation, Quaternion rotation, Vec3 scale) {
    return FromColumns(rotation * Vec3{scale.x, 0, 0}, rotation * Vec3{0, scale.y, 0}, rotation * Vec3{0, 0, scale.z},
                       translation);
}

Vec3 Matrix::Scale() const {
    // A negative determinant means mirroring. Which axis was mirrored cannot be told from the
    // matrix, so x takes the sign.
    float sign = Dot(Cross(Column(0), Column(1)), Column(2)) < 0 ? -1 : 1;
    return {sign * Column(0).Length(), Column(1).Length(), Column(2).Length()};
}

Quaternion Matrix::Rotation() const {
    // The first axis is rebuilt from the other two, so a mirrored or zero x scale does not disturb
    // the rotation.
    Vec3 b = Column(1).Normalized(), c = Column(2).Normalized(), a = Cross(b, c);
    // Each row is the answer times four times one of its own components; the largest is the most exact.
    const Quaternion rows[] = {{1 + a.x - b.y - c.z, a.y + b.x, a.z + c.x, b.z - c.y},
                               {a.y + b.x, 1 - a.x + b.y - c.z, b.z + c.y, c.x - a.z},
                               {a.z + c.x, b.z + c.y, 1 - a.x - b.y + c.z, a.y - b.x},
                               {b.z - c.y, c.x - a.z, a.y - b.x, 1 + a.x + b.y + c.z}};
    auto squared = [](Quaternion q) { return q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w; };
    // Columns 1 and 2 are zero or parallel, so they fix no rotation.
    if (a == Vec3{}) return {};
    // A half turn about y gives the row {0, 4, 0, 0}, while the row of w is all zeros and could
    // not be divided by its length.
    Quaternion best = std::ranges::max(rows, {}, squared);
    float length = std::sqrt(squared(best));
    return {best.x / length, best.y / length, best.z / length, best.w / length};
}

Matrix Matrix::Inverse() const {
    Vec3 a = Column(0), b = Column(1), c = Column(2);
    float determinant = Dot(Cross(a, b), c);
    if (std::abs(determinant) < 1e-30f) return {{0}};
    // These are the rows of the inverse, so the return passes their components crosswise as
    // columns.
    Vec3 x = Cross(b, c) / determinant, y = Cross(c, a) / determinant, z = Cross(a, b) / determinant;
    Vec3 t = Translation();
    return FromColumns({x.x, y.x, z.x}, {x.y, y.y, z.y}, {x.z, y.z, z.z}, {-Dot(x, t), -Dot(y, t), -Dot(z, t)});
}

Matrix Matrix::operator*(const Matrix& first) const {
    Matrix product;
    for (int column = 0; column < 16; column += 4) {
        // Each column of `first` is carried through this matrix, all four rows included, so
        // perspective is kept here.
        const float* by = first.m + column;
        for (int row = 0; row < 4; ++row)
            product.m[column + row] = m[row] * by[0] + m[4 + row] * by[1] + m[8 + row] * by[2] + m[12 + row] * by[3];
    }
    return product;
}

} // namespace Engine
