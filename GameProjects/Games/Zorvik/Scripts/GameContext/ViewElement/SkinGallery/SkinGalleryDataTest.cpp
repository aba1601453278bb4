#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryCommands.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "Zorvik/Testing/ZorvikFixture.h"

namespace Zorvik {
namespace {

using enum ZorvikDefines::EnumIllustrationType;
using enum EnumSkinViewType;
using testing::ElementsAre;

// The player has just bought the grey cat for a week, and the neon sing card.
struct SkinGalleryDataTest : ZorvikFixture {
    void SetUp() override {
        PublishNoNotices();
        Start();
        gallery = Game::Model<SkinGalleryModel>();
        // The numbers are price, count and duration: 100 for one, for 7 days. The card below
        // leaves the duration at its default.
        Run<PostProductCommand>(Purchase{"P_007", ZorvikDefines::EnumCurrencyType::DriedFish, 100, 1, 7});
        Run<PostProductCommand>(Purchase{"P_011", ZorvikDefines::EnumCurrencyType::DriedFish, 150, 1});
    }
    // Keeps the list's order and drops items heavier than the limit: 0 leaves the worn ones, 1
    // adds the others owned, and the default 2 lets the whole list through.
    static std::vector<std::string> Ids(const SkinGalleryModel::Items& items, int heaviest = 2) {
        std::vector<std::string> ids;
        for (auto& item : items)
            if (SkinGalleryModel::GetSkinSortWeight(*item) <= heaviest) ids.push_back(item->ConfigId());
        return ids;
    }
    static bool HasDot(const char* path) { return Game::Model<RedPointModel>()->GetNode(path)->GetNum() > 0; }
    // Takes the latest apply request, so a test must have worn something first.
    StandIns::ApiRequest LastWorn() { return world.server.Requests("/api/user/decorations/apply").back(); }

    Held<SkinGalleryModel> gallery;
};

} // namespace

TEST_F(SkinGalleryDataTest, OwnedSkinsComeFirstAndAreNewUntilSeen) {
    using namespace RedPointNodeDefine;
    ASSERT_TRUE(Run<GetIllustrationsCommand>(Gallery, all).IsSuccess());
    auto& cats = gallery->CatSkinItemDataList();
    // C_001 and C_004 are owned and come first. The others tie at weight 2, and the stable sort
    // leaves them in config order.
    EXPECT_THAT(Ids(cats), ElementsAre("C_001", "C_004", "C_002", "C_003", "C_005", "C_006", "C_007", "C_008"));
    EXPECT_EQ(gallery->DbCardStatus().at(2).Bonus, 5);

    // cats[2] is C_002, which is not owned, so C_004 stays new and the dot stays on. Selecting
    // cats[1], C_004 itself, puts it out.
    gallery->UpdateSetSelected(cats[2]);
    EXPECT_TRUE(HasDot(ZorvHome_Gallery_CatSkin));
    gallery->UpdateSetSelected(cats[1]);
    EXPECT_FALSE(HasDot(ZorvHome_Gallery_CatSkin));
    EXPECT_EQ(gallery->GetSelectedSkinItem(cat), cats[1]);
    // Cards have a dot of their own, which selecting cats does not touch.
    EXPECT_TRUE(HasDot(ZorvHome_Gallery_CardSkin));
    gallery->ClearRedPointByTag(all);
    EXPECT_FALSE(HasDot(ZorvHome_Gallery_CardSkin));
}

TEST_F(SkinGalleryDataTest, ASkinTakesThePlaceOfItsOwnKindOnly) {
    Run<GetIllustrationsCommand>(DressUp, all);
    EXPECT_THAT(Ids(gallery->CatSkinItemDataList()), ElementsAre("C_001", "C_004"));

    EXPECT_TRUE(Run<PostIllustrationCardUseCommand>("211", "O_201", DressUp).IsSuccess());
    // The limit 0 leaves the worn outfits. O_201 joins three of other card types, which stay on.
    // Wearing does not sort the list again, so it keeps its place.
    EXPECT_THAT(Ids(gallery->CardSkinItemDataList(), 0), ElementsAre("O_102", "O_103", "O_104", "O_201"));
    EXPECT_EQ(LastWorn().Text("subType"), "zorvikCardSing");
    // The DressUp view is what makes the source "match"; from the gallery it would be
    // "illustration".
    EXPECT_EQ(LastWorn().Text("source"), "match");

    EXPECT_TRUE(Run<PostIllustrationCatUseCommand>("104", "C_004", Gallery).IsSuccess());
    EXPECT_EQ(gallery->DressUpCatId().Value(), "C_004");
    EXPECT_TRUE(Game::Model<ZorvHomeModel>()->GetNextRefreshDataDirty());
}

TEST_F(SkinGalleryDataTest, ASkinWhoseAnswerIsLostIsWornIfTheServerSaysSo) {
    Run<GetIllustrationsCommand>(Gallery, all);
    // Damages the apply answer alone, so the look-up's fetch gets through and finds C_004 worn.
    world.server.replies.Inject("/api/user/decorations/apply", {.damaged = true}, 1);
    EXPECT_TRUE(Run<PostIllustrationCatUseCommand>("104", "C_004", Gallery).IsSuccess());
    EXPECT_EQ(gallery->DressUpCatId().Value(), "C_004");
    EXPECT_TRUE(Game::Model<ZorvHomeModel>()->GetNextRefreshDataDirty());

    // The cat command logs under this name, which differs from its class name.
    ExpectError("PostIllustrationUseCommand");
    // Now the look-up's fetch is damaged too. The old list still has C_004 worn, so C_001 is not
    // found worn and the command fails.
    world.server.replies.Inject("*", {.damaged = true});
    world.host.calls.Clear();
    EXPECT_FALSE(Run<PostIllustrationCatUseCommand>("101", "C_001", Gallery).IsSuccess());
    EXPECT_EQ(world.host.calls.Count("showToast"), 1) << "the look-up says nothing of its own";
}

TEST_F(SkinGalleryDataTest, ASkinThatHasRunOutLeavesTheList) {
    ExpectError("900019");
    Run<GetIllustrationsCommand>(DressUp, all);
    // Nine days are more than the seven the cat was bought for.
    Say("days 9");
    auto worn = Run<PostIllustrationCatUseCommand>("104", "C_004", DressUp);
    EXPECT_EQ(Toast(), worn.Error());
    EXPECT_THAT(Ids(gallery->CatSkinItemDataList()), ElementsAre("C_001"));
    // The fetch at the start does not count; the one after the expiry does.
    EXPECT_EQ(gallery->OnDataRefresh().Value(), 1);
}

TEST_F(SkinGalleryDataTest, WhatTheServerHasPutOnIsNoFailure) {
    // No list has been fetched, so the model logs C_004 as unknown. The command succeeds all the
    // same.
    ExpectError("C_004");
    EXPECT_TRUE(Run<PostIllustrationCatUseCommand>("104", "C_004", Gallery).IsSuccess());
}

} // namespace Zorvik
