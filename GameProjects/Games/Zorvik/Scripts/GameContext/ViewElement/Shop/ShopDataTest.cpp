#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {
namespace {

using enum ZorvikDefines::EnumCurrencyType;

struct ShopDataTest : ZorvikFixture {
    void SetUp() override {
        PublishNoNotices();
        Start();
        shop = Game::Model<ShopModel>();
        ASSERT_TRUE(Run<GetProductsCommand>().IsSuccess());
    }

    const Purchase twoHammers{"P_003", DriedFish, 50, 2};
    Held<ShopModel> shop;
};

} // namespace

TEST(ShopPriceData, PutsForGoodFirstAndThenTheLongest) {
    auto prices = ShopPriceData::Parse(R"({"PriceList": [{"Expiry": 7}, {"Price_Fish": 9}, {"Expiry": 30}]})");
    EXPECT_EQ(prices.DefaultFishPrice(), 9);
    EXPECT_EQ(prices.PriceList[1].Expiry, 30);
    EXPECT_EQ(prices.LastPriceEntry()->Expiry, 7);
}

TEST_F(ShopDataTest, EveryProductHasANameAPictureAndAPrice) {
    ASSERT_EQ(shop->DbShopItems().size(), 14);
    for (auto& item : shop->DbShopItems())
        EXPECT_TRUE(item->PriceData.IsValid() && !item->GetItemIcon().empty() && !item->GetItemDesc().empty())
            << item->ProductId;
    EXPECT_EQ(shop->GetShopItemByProductId("P_003")->GetItemName(), "Hammer");
    EXPECT_EQ(shop->GetShopItemByProductId("P_005")->GetItemName(), "Maestro");
    EXPECT_EQ(shop->GetShopItemByProductId("P_013")->GetCardType(), ZorvikCardType::songquiz);
}

TEST_F(ShopDataTest, ASecondTapBuysNothing) {
    auto hammer = shop->GetShopItemByProductId("P_003");
    auto first = Game::Command<PostProductCommand>()->Execute(twoHammers);
    EXPECT_FALSE(Run<PostProductCommand>(twoHammers).IsSuccess());
    EXPECT_TRUE(Await(first).IsSuccess());
    EXPECT_EQ(Requests("product").size(), 1);
    EXPECT_EQ(shop->DriedFish().Value(), 200);
    EXPECT_EQ(hammer->TotalNumber, 4);
    EXPECT_EQ(Toast(), Game::Text("303"));

    EXPECT_TRUE(Run<PostProductCommand>(Purchase{"P_005", Diamond, 30, 1}).IsSuccess());
    EXPECT_EQ(shop->Diamond().Value(), 70);
    EXPECT_TRUE(shop->GetShopItemByProductId("P_005")->IsAcquired);
}

TEST_F(ShopDataTest, APurchaseWhoseAnswerIsLostIsFoundAmongTheProducts) {
    AllowError("PostProductCommand");
    AllowError("GetProductsCommand");
    AllowError("product");
    world.server.http.Inject("/v3/api/zorvik/product", {.cutAfter = 0}, 1);
    EXPECT_TRUE(Run<PostProductCommand>(twoHammers).IsSuccess());
    EXPECT_EQ(shop->DriedFish().Value(), 200);
    EXPECT_EQ(shop->GetShopItemByProductId("P_003")->TotalNumber, 4);

    // Nor does the player pay twice by trying again after a longer silence.
    world.server.http.Inject("/v3/api/zorvik/product", {.cutAfter = 0}, 1);
    world.server.http.Inject("/v3/api/zorvik/products", {.cutAfter = 0}, 2);
    world.host.calls.Clear();
    EXPECT_FALSE(Run<PostProductCommand>(twoHammers).IsSuccess());
    EXPECT_EQ(world.host.calls.Count("showToast"), 1);
    EXPECT_TRUE(Run<PostProductCommand>(twoHammers).IsSuccess());
    EXPECT_EQ(shop->DriedFish().Value(), 100);
    EXPECT_EQ(Requests("product").size(), 2);
}

TEST_F(ShopDataTest, WhatWasBoughtIsSeenInTheStockThoughTheBalanceHidesIt) {
    AllowError("PostProductCommand");
    AllowError("product");
    auto earnElsewhere = [this](int fish) {
        world.games.Get<StandIns::ZorvikStandIn>().backstage.Change([=](auto& user) { user.fish += fish; });
    };
    world.server.http.Inject("/v3/api/zorvik/product", {.cutAfter = 0}, 1);
    earnElsewhere(500);
    EXPECT_TRUE(Run<PostProductCommand>(twoHammers).IsSuccess());

    world.server.http.Inject("/v3/api/zorvik/product", {.instead = Engine::ServerReply{.status = 504}}, 1);
    earnElsewhere(-500);
    EXPECT_FALSE(Run<PostProductCommand>(twoHammers).IsSuccess());
    EXPECT_EQ(shop->GetShopItemByProductId("P_003")->TotalNumber, 4);

    // As in a fight that has begun without the products.
    shop->SetResponseData({}, {});
    world.server.http.Inject("/v3/api/zorvik/product", {.instead = Engine::ServerReply{.status = 504}}, 1);
    EXPECT_FALSE(Run<PostProductCommand>(twoHammers).IsSuccess());
}

TEST_F(ShopDataTest, NothingIsBoughtWhileTheProductsAreRefused) {
    AllowError("GetProductsCommand");
    shop->SetResponseData({}, {});
    Refuse("products");
    EXPECT_FALSE(Run<PostProductCommand>(twoHammers).IsSuccess());
    EXPECT_NE(Toast(), "");
    EXPECT_TRUE(Requests("product").empty());
    EXPECT_TRUE(Run<PostProductCommand>(twoHammers).IsSuccess());
}

TEST_F(ShopDataTest, AListThatIsLateDoesNotUndoAPurchase) {
    world.server.replies.Inject("/v3/api/zorvik/products", {.lateSeconds = 3}, 1);
    auto late = Game::Command<GetProductsCommand>()->Execute();
    hand.Wait(0.5);
    EXPECT_TRUE(Run<PostProductCommand>(twoHammers).IsSuccess());
    EXPECT_FALSE(late.Finished());
    EXPECT_TRUE(Await(late).IsSuccess());
    EXPECT_EQ(shop->DriedFish().Value(), 200);
    EXPECT_EQ(shop->GetShopItemByProductId("P_003")->TotalNumber, 4);
}

TEST_F(ShopDataTest, OnlyALackOfDiamondsIsLeftToTheCaller) {
    ExpectError("PostProductCommand 失败");
    EXPECT_EQ(Run<PostProductCommand>(Purchase{"P_010", Diamond, 200, 1}).ErrorCode(), 450003);
    EXPECT_EQ(Toast(), "");
    auto refused = Run<PostProductCommand>(Purchase{"P_010", DriedFish, 2000, 1});
    EXPECT_EQ(Toast(), refused.Error());
    EXPECT_EQ(shop->DriedFish().Value(), 300);
}

TEST_F(ShopDataTest, WhatIsPaidForSucceedsEvenIfItCannotBeShown) {
    ExpectError("P_999");
    world.server.On("POST", "/v3/api/zorvik/product", [](auto&) { return PostProductResponseData{1, 2}; });
    EXPECT_TRUE(Run<PostProductCommand>(Purchase{"P_999", Diamond, 99, 1, 0, true}).IsSuccess());
    EXPECT_EQ(shop->Diamond().Value(), 1);
    EXPECT_EQ(Toast(), Game::Text("303"));
}

TEST_F(ShopDataTest, APurchaseSucceedsEvenIfTheHostDropsTheQuestionForItsProp) {
    world.host.answers.Inject("getPropInfo", {.dropped = true}, 1);
    EXPECT_TRUE(Run<PostProductCommand>(Purchase{"P_003", DriedFish, 50, 1, 0, true}).IsSuccess());
    EXPECT_EQ(Toast(), Game::Text("303"));
}

} // namespace Zorvik
