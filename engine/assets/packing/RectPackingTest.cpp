/*
 * Checks a packing by what it yields: sixty mixed rectangles lie inside the reported size, apart
 * from each other and with little waste, while one that finds no room is left without a corner.
 */
#include "engine/assets/packing/RectPacking.h"
#include <gtest/gtest.h>
#include <random>

namespace Engine {
namespace {

TEST(RectPacking, MixedSizesLieCloseAndNeverOverlap) {
    // The fixed seed gives the same sizes in each run, so a failure can be repeated.
    std::mt19937 random(1);
    std::vector<RectPacking::Size> sizes{{100, 900}, {1200, 40}};
    while (sizes.size() < 60) sizes.push_back({int(random() % 300 + 1), int(random() % 300 + 1)});

    auto packing = RectPacking::Of(sizes, {2048, 2048});
    ASSERT_TRUE(packing.HoldsAll());
    int area = 0;
    for (size_t one = 0; one < sizes.size(); ++one) {
        auto [left, top] = *packing.corners[one];
        int right = left + sizes[one].width, bottom = top + sizes[one].height;
        EXPECT_TRUE(left >= 0 && top >= 0 && right <= packing.width && bottom <= packing.height) << one;
        for (size_t other = 0; other < one; ++other) {
            auto [x, y] = *packing.corners[other];
            // Apart on one axis is enough, and edges may touch.
            EXPECT_TRUE(x >= right || y >= bottom || x + sizes[other].width <= left || y + sizes[other].height <= top);
        }
        area += sizes[one].width * sizes[one].height;
    }
    EXPECT_GT(area, 0.85 * packing.width * packing.height);
}

TEST(RectPacking, WhatFindsNoRoomIsLeftOut) {
    // Beside 80 x 80 only strips 20 wide remain: too narrow for 80 x 70, wide enough for 20 x 20.
    const RectPacking::Size sizes[] = {{80, 80}, {80, 70}, {20, 20}};
    auto packing = RectPacking::Of(sizes, {100, 100});
    EXPECT_TRUE(packing.corners[0] && !packing.corners[1] && packing.corners[2]);
    EXPECT_FALSE(packing.HoldsAll());
}

} // namespace
} // namespace Engine
