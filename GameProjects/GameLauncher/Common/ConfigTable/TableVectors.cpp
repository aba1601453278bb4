/*
 * Reads vectors from JSON one checked coordinate at a time, and writes them as text.
 */
#include "GameLauncher/Common/ConfigTable/TableVectors.h"
#include "engine/core/Format.h"

namespace GameLauncher {
namespace {

float Coordinate(const Json& vector, std::string_view key) {
    // Checked before the conversion, so that a missing member or a text such as "3" raises an
    // error that names the coordinate.
    if (!vector[key].IsNumber()) throw JsonMismatchError(Format("The vector {} has no number {}", vector.Write(), key));
    return vector[key].As<float>();
}

} // namespace

vector2 vector2::Deserializevector2(const Json& json) { return {Coordinate(json, "x"), Coordinate(json, "y")}; }

vector3 vector3::Deserializevector3(const Json& json) {
    return {Coordinate(json, "x"), Coordinate(json, "y"), Coordinate(json, "z")};
}

vector4 vector4::Deserializevector4(const Json& json) {
    return {Coordinate(json, "x"), Coordinate(json, "y"), Coordinate(json, "z"), Coordinate(json, "w")};
}

// The outer braces stay out of the pattern, where {} marks a placeholder. X 1 and Y 2 give "{
// x:1,y:2,}", with a comma after the last number too.
std::string vector2::ToString() const { return "{ " + Format("x:{},y:{},", X, Y) + "}"; }
std::string vector3::ToString() const { return "{ " + Format("x:{},y:{},z:{},", X, Y, Z) + "}"; }
std::string vector4::ToString() const { return "{ " + Format("x:{},y:{},z:{},w:{},", X, Y, Z, W) + "}"; }

} // namespace GameLauncher
