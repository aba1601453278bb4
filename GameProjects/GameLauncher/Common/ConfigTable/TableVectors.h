#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Json.h"

// The vectors that a column of any game's table may hold, written {"x": 1, "y": 2}. Reading one raises a
// JsonMismatchError unless every member is there and a number.
namespace GameLauncher {

struct vector2 {
    float X = 0, Y = 0;

    static vector2 Deserializevector2(const Json& json);
    std::string ToString() const;
    bool operator==(const vector2&) const = default;
};

struct vector3 {
    float X = 0, Y = 0, Z = 0;

    static vector3 Deserializevector3(const Json& json);
    std::string ToString() const;
    bool operator==(const vector3&) const = default;
};

struct vector4 {
    float X = 0, Y = 0, Z = 0, W = 0;

    static vector4 Deserializevector4(const Json& json);
    std::string ToString() const;
    bool operator==(const vector4&) const = default;
};

} // namespace GameLauncher
