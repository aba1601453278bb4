/*
 * Small helpers for text, curves, animation times and timestamps.
 */
#include "Quillmarsh/Scripts/Utils/Helper.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/Application.h"
#include "engine/io/SystemClock.h"

namespace Quillmarsh {

std::string Helper::ScendsTo_mmss(int64_t seconds) { return Format("{:02}:{:02}", seconds / 60, seconds % 60); }

std::vector<Vec3> Helper::GetPosition(const std::vector<Vec3>& points, int outCount) {
    std::vector<Vec3> curve;
    if (points.empty() || outCount < 1) return curve;
    // Both ends count, so an outCount of 2 gives three points, at 0, 0.5 and 1.
    for (int step = 0; step <= outCount; step++) {
        auto between = points;
        // Each pass draws neighbours together until one point is left, which lies on the Bézier
        // curve.
        for (size_t left = points.size() - 1; left > 0; left--)
            for (size_t i = 0; i < left; i++) between[i] = Lerp(between[i], between[i + 1], float(step) / outCount);
        curve.push_back(between[0]);
    }
    return curve;
}

std::string Helper::LoadText(const std::string& assetName) {
    return Assets::Load<TextAsset>(assetName).Get<TextAsset>()->Text();
}

// The name is taken by value, as a reference might not outlive the wait.
Task<std::string> Helper::LoadTextAsync(std::string assetName) {
    auto handle = Assets::LoadAsync<TextAsset>(assetName);
    co_await handle.Completion();
    co_return handle.Get<TextAsset>()->Text();
}

float ConvertTools::ConvertFPSTweenTime(float time, int fps) {
    int rate = Application::TargetFrameRate();
    // 0.5 s at an fps of 60 becomes 1 s at a rate of 30. Without a positive rate the time stays.
    return rate > 0 ? float(RoundToEven(double(time) * fps / rate, 3)) : time;
}

int64_t Extension::Timestamp(const DateTime& time) {
    // Reads the fields as local time, with the zone's offset looked up as if they were UTC.
    return time.UnixMilliseconds(SystemClock::ZoneOffsetSeconds(time.UnixMilliseconds())) / 1000;
}

} // namespace Quillmarsh
