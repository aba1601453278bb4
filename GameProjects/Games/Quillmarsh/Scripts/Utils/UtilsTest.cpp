/*
 * Checks small parts that the game shares: the event bus, the closing of the singles, the week's
 * start in China and the Bezier curve.
 */
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Utils/DateTimeUtils.h"
#include "Quillmarsh/Scripts/Utils/Helper.h"
#include "Quillmarsh/Scripts/Utils/MonoSingle.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/LogCapture.h"
#include <gmock/gmock.h>

namespace Quillmarsh {
namespace {

TEST(DataEventListener, ARecordReachesTheHandlersOfItsClassAndIsKept) {
    auto* bus = DataEventListener::Hander();
    std::vector<int64_t> heard;
    bus->Sender(ItemOwnerCountData{.count = 1});
    auto listening = bus->Register<ItemOwnerCountData>([&](auto& item) { heard.push_back(item.count); });
    // Disposes the bus from inside a handler, while it is sending. The kept record is then gone,
    // and the 3 reaches nobody although `listening` is still held.
    auto disposing = bus->Register<MaskBlurEvent>([&](auto&) { bus->Dispose(); });
    bus->Get<ItemOwnerCountData>();
    bus->Sender(ItemOwnerCountData{.count = 2});
    bus->Sender(MaskBlurEvent());
    EXPECT_FALSE(bus->Latest<ItemOwnerCountData>());
    bus->Sender(ItemOwnerCountData{.count = 3});
    EXPECT_THAT(heard, testing::ElementsAre(1, 2));
}

class NotingSingle : public Component, public ISingle {
public:
    std::function<void()> onDispose;
    void Dispose() override { onDispose(); }
};

TEST(ClearResourceseNode, TheNewestGoesFirstAndAFailureStopsNothing) {
    Testing::LogCapture log;
    std::string order;
    for (char name : {'A', 'B', 'C'}) {
        auto single = SceneObject::Create("Single")->Add<NotingSingle>();
        single->onDispose = [&order, name] {
            order += name;
            if (name == 'B') throw Error("stuck");
        };
        ClearResourceseNode::Instance()->AddMono(single);
    }
    // Destroying the node runs the clearing. B fails as the second of three, when only A is left,
    // hence "index:1".
    MonoSingletons::Destroy<ClearResourceseNode>();
    EXPECT_EQ(order, "CBA");
    EXPECT_TRUE(log.Contains("index:1"));
}

TEST(DateTimeUtils, TheWeekTurnsOnMondayInChina) {
    // 15:30 UTC is 23:30 on Sunday in China, in the week of Monday the 4th. Forty minutes later it
    // is 00:10 on Monday the 11th.
    SystemClock::SetUnixMilliseconds(DateTime{2024, 3, 10, 15, 30}.UnixMilliseconds());
    EXPECT_EQ(DateTimeUtils::GetWeekStart_yyyyMMdd(), 20240304);
    SystemClock::Advance(40 * 60);
    EXPECT_EQ(DateTimeUtils::GetWeekStart_yyyyMMdd(), 20240311);
}

TEST(Helper, ACurveRunsFromItsFirstPointToItsLast) {
    // Two steps give three points; the middle one, at t = 0.5, is a quarter of each end plus half
    // of {2, 4}, which makes {2, 2}.
    EXPECT_EQ(Helper::GetPosition({{0, 0}, {2, 4}, {4, 0}}, 2), (std::vector<Vec3>{{0, 0}, {2, 2}, {4, 0}}));
}

} // namespace

} // namespace Quillmarsh
