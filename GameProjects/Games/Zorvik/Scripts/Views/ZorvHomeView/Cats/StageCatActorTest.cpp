/*
 * These tests run pooled cats in the started game and watch what their pictures do over time.
 * SetUp clears the lobby's cats and screens away and leaves an empty stage. Show then takes a cat
 * from the pool and fills it, and WaitForDance follows it until its frames change.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/SelfStagePanel.h"
#include "Zorvik/Testing/ZorvikFixture.h"

namespace Zorvik {
namespace {

// The running game, with all its screens closed.
class StageCats : public ZorvikFixture {
protected:
    void SetUp() override {
        StartAsVeteran();
        hand.Wait(0.5);
        auto root = ViewHelper::GetMediator<MainSceneViewMediator>();
        ZorvLobbyController::LobbyCatPools()->Release();
        ViewHelper::RemoveAllSubView(root);
        stage = SceneObject::Create("Stage", root->ViewObject());
    }

    Ref<StageCatActor> Show(const DB_CatActorData& data, EnumCatActorViewMode mode) {
        auto cat = ZorvLobbyController::LobbyCatPools()->GetCatActorsForStage(1)[0];
        cat->SetData(data, stage, mode);
        cat->GetTransform()->SetAnchoredPosition({});
        cat->GetTransform()->SetLocalScale({1, 1, 1});
        cat->EnableCanvasGroup();
        return cat;
    }
    void WaitForDance(Ref<StageCatActor> cat) {
        hand.WaitUntil([&] { return cat->SkinImage->ActiveAndEnabled(); }, "the cat has no sheet");
        // The frame is noted only once the picture is on, as the clock can move the frame before
        // the sheet has come.
        Rect shown = cat->SkinImage->UvRect();
        hand.WaitUntil([&] { return cat->SkinImage->UvRect() != shown; }, "the cat stands still");
        // StageCatActor halves the picture when its sheet arrives, so it was 256 by 280 before
        // that.
        EXPECT_EQ(cat->SkinImage->GetTransform()->Size(), (Vec2{128, 140}));
    }

    Ref<SceneObject> stage;
};

TEST_F(StageCats, TheOwnCatDancesOnlyAfterAWinAndAReusedOneNeverShowsTheLastSkin) {
    DB_CatActorData own{.CatSkinTableId = "C_002", .SelfUserInfoData = HomeUserInfoData{}};
    EXPECT_FALSE(Show(own, EnumCatActorViewMode::StageSelf)->SkinImage->ActiveAndEnabled());
    hand.Tap("NoDataSkinImage");
    hand.WaitUntil([&] { return Toast().starts_with("Win a set today"); }, "there is no hint");

    // The first cat holds a copy of the old data, so the win counts only through another Show.
    own.SelfUserInfoData->todayPass = 1;
    WaitForDance(Show(own, EnumCatActorViewMode::StageSelf));

    auto unknown = Show({.CatSkinTableId = "C_999"}, EnumCatActorViewMode::Stage);
    // This leaves time for a late sheet of the skin before to turn up. The skin C_999 has no
    // config, so the picture must stay off although its object is active.
    hand.Wait(0.2);
    EXPECT_FALSE(unknown->SkinImage->ActiveAndEnabled());
    EXPECT_TRUE(unknown->UserIcon->ActiveAndEnabled());
}

TEST_F(StageCats, TheStripOfLandShowsTheOwnedCatsWithoutPortraits) {
    // The layout sits on the stage itself, so the cats become the stage's children and can be
    // counted there.
    auto land = stage->Add<SelfStagePanel>();
    land->CatScatterLayout = stage->Add<CatScatterLayout>();
    stage->GetTransform()->SetSize({720, 240});
    land->ReLoadData({{.CatSkinTableId = "C_001"}, {.CatSkinTableId = "C_008"}});
    ASSERT_EQ(stage->ChildCount(), 2);
    for (auto cat : stage->GetAllInChildren<StageCatActor>()) {
        WaitForDance(cat);
        EXPECT_FALSE(cat->UserIcon->ActiveAndEnabled());
    }
}

} // namespace
} // namespace Zorvik
