#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/core/Geometry.h"
#include "engine/core/Json.h"
#include "engine/io/DateTime.h"
#include "engine/tasks/Task.h"

namespace Quillmarsh {

namespace Helper {

// 75 gives "01:15", 6000 "100:00".
std::string ScendsTo_mmss(int64_t seconds);
// outCount + 1 points along the Bezier curve of these control points, its ends included.
std::vector<Vec3> GetPosition(const std::vector<Vec3>& points, int outCount);

// A text of the game's package, also read as JSON. Each raises an Error when it is missing or does not fit.
std::string LoadText(const std::string& assetName);
Task<std::string> LoadTextAsync(std::string assetName);
template <class T> T LoadTextAssetSync(const std::string& assetName) { return ReadJson<T>(LoadText(assetName)); }
template <class T> Task<T> LoadTextAssetAsync(std::string assetName) {
    co_return ReadJson<T>(co_await LoadTextAsync(assetName));
}

} // namespace Helper

namespace ConvertTools {
// A duration that was made for `fps` frames a second, at the rate that the game runs at.
float ConvertFPSTweenTime(float time, int fps);
} // namespace ConvertTools

namespace Extension {
// The Unix seconds of a local time. For the present there is SystemClock::UnixSeconds.
int64_t Timestamp(const DateTime& time);
} // namespace Extension

} // namespace Quillmarsh
