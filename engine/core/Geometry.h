/*
 * Small value types for 2D and 3D geometry, mostly constexpr and passed by value. FIELDS makes
 * them known to JSON and log text. Vectors serve as points, directions, scales and Euler angles
 * alike; quaternions hold rotations, and Matrix joins translation, rotation and scale and can take
 * them apart again. Defaults are zero, except that a default Quaternion or Matrix is the identity.
 */
#pragma once
#include "engine/core/Fields.h"

// x points right, y up, z away from the viewer. Angles are degrees; about z they turn anticlockwise.
namespace Engine {

inline constexpr float Pi = 3.14159265358979f;
constexpr float Radians(float degrees) { return degrees * (Pi / 180); }
constexpr float Degrees(float radians) { return radians * (180 / Pi); }
// Into 0..360.
float WrapDegrees(float degrees);
// Not-a-number fails both comparisons and passes through unchanged.
constexpr float Clamp01(float value) { return value < 0 ? 0 : value > 1 ? 1 : value; }

// Not clamped: t may lie outside 0..1.
template <class T> constexpr T Lerp(T from, T to, float t) { return from + (to - from) * t; }

struct Vec2 {
    float x = 0, y = 0;
    FIELDS(x, y)

    float Length() const;
    // Any axis other than 0 means y; there is no range check.
    constexpr float& operator[](int axis) { return axis ? y : x; }
    constexpr float operator[](int axis) const { return axis ? y : x; }
    // Preferred over the operator template that FIELDS adds, and unlike that one usable in
    // constant expressions. The comparison is exact, without tolerance.
    constexpr bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator+(Vec2 b) const { return {x + b.x, y + b.y}; }
    constexpr Vec2 operator-(Vec2 b) const { return {x - b.x, y - b.y}; }
    // Multiplies component by component; for a scalar product of Vec3 see Dot.
    constexpr Vec2 operator*(Vec2 b) const { return {x * b.x, y * b.y}; }
    constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
    constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
    constexpr Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    constexpr Vec2& operator-=(Vec2 b) { return *this = *this - b; }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;
    FIELDS(x, y, z)

    static constexpr Vec3 From(Vec2 v, float z = 0) { return {v.x, v.y, z}; }
    // The same value on each axis, as for a uniform scale.
    static constexpr Vec3 All(float value) { return {value, value, value}; }
    constexpr Vec2 XY() const { return {x, y}; }
    float Length() const;
    Vec3 Normalized() const;
    constexpr bool operator==(const Vec3&) const = default;
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3 operator+(Vec3 b) const { return {x + b.x, y + b.y, z + b.z}; }
    constexpr Vec3 operator-(Vec3 b) const { return {x - b.x, y - b.y, z - b.z}; }
    constexpr Vec3 operator*(Vec3 b) const { return {x * b.x, y * b.y, z * b.z}; }
    constexpr Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
    // Dividing by zero is not caught here; Normalized tests the length first.
    constexpr Vec3 operator/(float k) const { return {x / k, y / k, z / k}; }
    constexpr Vec3& operator+=(Vec3 b) { return *this = *this + b; }
    constexpr Vec3& operator-=(Vec3 b) { return *this = *this - b; }
};

constexpr float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// x cross y gives z: {1, 0, 0} and {0, 1, 0} give {0, 0, 1}. Swapping the operands flips the sign.
constexpr Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
    FIELDS(x, y, z, w)

    constexpr bool operator==(const Vec4&) const = default;
};

// x and y are its lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
    FIELDS(x, y, width, height)

    static constexpr Rect Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
    constexpr Vec2 Min() const { return {x, y}; }
    // The corner itself is outside the rectangle, see Contains.
    constexpr Vec2 Max() const { return {x + width, y + height}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    // The lower and left edges belong to the rectangle, the upper and right ones do not. Of two
    // neighbours spanning 0..4 and 4..8, only the second holds 4, and an empty rectangle holds
    // nothing.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
    // Without width or height when the two do not meet.
    Rect Intersection(Rect other) const;
    constexpr bool operator==(const Rect&) const = default;
};

struct Margins {
    float left = 0, top = 0, right = 0, bottom = 0;
    FIELDS(left, top, right, bottom)

    constexpr bool operator==(const Margins&) const = default;
};

struct Quaternion {
    // With w = 1 a default quaternion turns nothing; all zeros would not be a rotation.
    float x = 0, y = 0, z = 0, w = 1;
    FIELDS(x, y, z, w)

    // Turns about z, then x, then y.
    static Quaternion FromEuler(Vec3 degrees);
    // The axis may have any length but zero.
    static Quaternion AboutAxis(Vec3 axis, float degrees);
    // t = 0 gives `from`, t = 1 the rotation of `to`, possibly with all signs reversed.
    static Quaternion Slerp(Quaternion from, Quaternion to, float t);
    // Each in 0..360.
    Vec3 Euler() const;
    // Negating the axis inverts only a quaternion of unit length.
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    // The result turns by `first`, then by this one.
    Quaternion operator*(Quaternion first) const;
    Vec3 operator*(Vec3 point) const;
};

// Stored column by column, as OpenGL takes it.
struct Matrix {
    // The translation sits in m[12], m[13] and m[14].
    float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    // Scales, then turns, then moves.
    static Matrix Compose(Vec3 translation, Quaternion rotation, Vec3 scale);
    // The index runs from 0 to 3; the fourth row is left out.
    constexpr Vec3 Column(int index) const { return {m[index * 4], m[index * 4 + 1], m[index * 4 + 2]}; }
    constexpr Vec3 Translation() const { return Column(3); }
    Quaternion Rotation() const;
    // A mirroring matrix has its sign in x.
    Vec3 Scale() const;

    // Direction, Point and Inverse leave perspective aside. A matrix that flattens space has no inverse: all zeros.
    constexpr Vec3 Direction(Vec3 v) const { return Column(0) * v.x + Column(1) * v.y + Column(2) * v.z; }
    // Unlike Direction, it adds the translation, so use it for positions and Direction for
    // offsets.
    constexpr Vec3 Point(Vec3 p) const { return Direction(p) + Translation(); }
    Matrix Inverse() const;

    // The result applies `first`, then this matrix: parent * child takes a child's point into the
    // parent's space.
    Matrix operator*(const Matrix& first) const;
    bool operator==(const Matrix&) const = default;
};

} // namespace Engine
