/*
 * Redraws each strand in every frame as a sine wave, shifted by the time and by the strand's place
 * in the list.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Common/VoicePrint.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Frame.h"
#include <cmath>
#include <numbers>

namespace Zorvik {

void VoicePrint::OnEnable() {
    _since = frame.Time();
    Update();
}

void VoicePrint::Update() {
    constexpr int steps = 48;
    constexpr float swellSeconds = 0.15f;
    auto time = float(frame.Time());
    Vec2 reach = GetTransform()->Size() / 2;
    // The height grows evenly from nothing after enabling: after 0.075 s it is half.
    reach.y *= std::min(1.f, float(frame.Time() - _since) / swellSeconds);

    float strand = 0;
    for (auto& line : Strands) {
        // Swings by 0.25 about a mean that drops 0.07 with each strand, so the first stays between
        // 0.5 and 1.
        float loudness = 0.75f - 0.07f * strand + 0.25f * std::sin(time * (5 + strand) + 2 * strand);
        std::vector<Vec2> points;
        for (int step = 0; step <= steps; step++) {
            // The taper is 1 in the middle and 0 at both ends, where the strands meet.
            float x = 2.f * step / steps - 1, taper = (1 + std::cos(x * std::numbers::pi_v<float>)) / 2;
            float wave = std::sin(x * (9 + strand) - time * 9 + 1.25f * strand);
            points.push_back({x * reach.x, wave * taper * loudness * reach.y});
        }
        line->SetPoints(std::move(points));
        strand++;
    }
}

} // namespace Zorvik
