#include "foundation/Common/Pool.h"
#include <gtest/gtest.h>
#include <thread>

namespace AOT {
namespace {

using Item = std::shared_ptr<int>;

Item Make() { return std::make_shared<int>(0); }
bool Accept(Item&) { return true; }

int Room(auto&& pool) {
    int kept = 0;
    while (pool.Return(Make())) kept++;
    return kept;
}

TEST(Pool, HoldsTheLargestOfItsLimits) {
    EXPECT_EQ(Room(Pool<Item>(5, 20, Make, Accept)), 20);
    EXPECT_EQ(Room(Pool<Item>(5, 3, Make, Accept)), 5);
    EXPECT_EQ(Room(SafePool<Item>(0, Make, Accept)), 2);
    EXPECT_THROW(Pool<Item>(1, 1, Make, nullptr), Error);
    EXPECT_THROW(SafePool<Item>(1, nullptr, Accept), Error);
}

TEST(Pool, GivesBackInOrderWhatTheRecycleTestAccepted) {
    int tests = 0;
    Pool<Item> pool(2, 2, Make, [&](Item& item) { return ++tests && *item > 0; });
    EXPECT_FALSE(pool.Return(nullptr));
    for (int number : {-1, 1, 2, 3}) pool.Return(std::make_shared<int>(number));
    EXPECT_EQ(tests, 3);
    for (int number : {1, 2, 0}) EXPECT_EQ(*pool.Rent(), number);
}

TEST(SafePool, NeverLendsOneObjectToTwoThreads) {
    SafePool<Item> pool(3, Make, Accept);
    std::vector<std::jthread> threads;
    for (int i = 0; i < 4; i++)
        threads.emplace_back([&] {
            for (int round = 0; round < 2000; round++) {
                auto item = pool.Rent();
                ASSERT_EQ(++*item, 1);
                --*item;
                pool.Return(item);
            }
        });
}

} // namespace
} // namespace AOT
