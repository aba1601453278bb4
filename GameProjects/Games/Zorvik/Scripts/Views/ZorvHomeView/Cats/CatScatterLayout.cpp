/*
 * Each cat gets a ring whose radius grows with its index, and random spots near that ring are
 * tried until one is clear of the cats placed before. The chosen spots gather in _placedPositions,
 * which is emptied at the start of a fill and supplies both the next index and the overlap test.
 * Once all cats are placed, the children are reordered by height.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatScatterLayout.h"
#include "engine/core/Format.h"
#include "engine/io/Random.h"
#include <algorithm>
#include <cmath>
#include <numbers>

namespace Zorvik {

namespace {

constexpr int PlacingAttempts = 150;
constexpr float FullCircle = 2 * std::numbers::pi_v<float>;

} // namespace

void CatScatterLayout::FillCatActorList(const std::vector<Ref<SceneObject>>& cats) {
    _placedPositions.clear();
    float count = float(cats.size());
    // Forty cats reach the edge; fewer keep to the middle.
    float reach = std::sqrt((count + 6) / 46);
    for (auto& cat : cats) {
        size_t index = _placedPositions.size();
        // A ring's area grows with the square of its radius, so the root spreads the cats evenly.
        // With 8 cats, reach is about 0.55, and the fifth gets sqrt(4 / 8) * 0.55, or 0.39.
        _placedPositions.push_back(FindPlace(std::sqrt(index / count) * reach));
        cat->SetName(Format("Cat_{}", index));
        auto place = cat->GetTransform();
        place->SetPivot({0.5, 0.5});
        place->SetAnchors({0.5, 0.5}, {0.5, 0.5});
        place->SetAnchoredPosition(_placedPositions.back());
        place->SetLocalScale({1, 1, 1});
        place->SetLocalEulerAngles({});
    }
    SortChildrenByY();
}

Vec2 CatScatterLayout::FindPlace(float radius) const {
    Vec2 half = Area()->Size() / 2 - Vec2{padding, padding}, candidate;
    for (int attempt = 0; attempt < PlacingAttempts; ++attempt) {
        // The upper limit keeps a crowd inside the padding: 60 cats give a reach of about 1.2.
        float strayed = std::clamp(NextGaussian(radius, spreadFactor * 0.15f), 0.05f, 1.f);
        float angle = Random::Common().Range(0.f, FullCircle);
        candidate = half * Vec2{std::cos(angle), std::sin(angle)} * strayed;
        if (IsPositionValid(candidate)) break;
    }
    // When every attempt fails, the last candidate stands, even if it overlaps another cat.
    return candidate;
}

bool CatScatterLayout::IsPositionValid(Vec2 position) const {
    return std::ranges::none_of(_placedPositions, [&](Vec2 placed) {
        return std::hypot((position.x - placed.x) / minDistanceX, (position.y - placed.y) / minDistanceY) < 1;
    });
}

void CatScatterLayout::SortChildrenByY() {
    auto cats = Area()->Owner()->Children();
    std::ranges::stable_sort(cats, std::greater(), [](auto& cat) { return cat->GetTransform()->AnchoredPosition().y; });
    for (auto& cat : cats) cat->SetAsLastSibling();
}

float CatScatterLayout::NextGaussian(float mean, float standardDeviation) {
    // Value() stays below 1, so the logarithm is finite.
    double length = std::sqrt(-2 * std::log(1 - Random::Common().Value()));
    return mean + standardDeviation * float(length * std::sin(FullCircle * Random::Common().Value()));
}

} // namespace Zorvik
