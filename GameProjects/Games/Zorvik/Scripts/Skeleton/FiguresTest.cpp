/*
 * Loads the bosses, cats and effects from the packed content and checks them against the config
 * tables and the rules of their control classes. The table tests need each picture, template and
 * animation that a row names to exist. The later ones place a single boss and step the time to
 * follow its defaults, completions and bullets. What plays or shows is read from the scene,
 * through the skeleton's current track entry and the particle systems below the figure.
 */
#include "Zorvik/Scripts/Config/SkinRows.h"
#include "Zorvik/Scripts/Skeleton/BossAnimationEffect.h"
#include "Zorvik/Scripts/Skeleton/CatControl.h"
#include "Zorvik/Scripts/Skeleton/LoadBossSkeletonCommand.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Strings.h"
#include "engine/scene/Template.h"
#include "engine/scene/Transform.h"
#include "setup/testing/LauncherFixture.h"

namespace Zorvik {
namespace {

using Testing::StepSeconds;

class Figures : public LauncherFixture {
protected:
    using enum EBossAnimationType;

    Figures() {
        TypeRegistry::Add(ZorvikTypes());
        Testing::UseContent({Assets::CommonPackage, "Zorvik"});
    }

    template <class T> static Ref<T> Place(const AssetHandle& handle) {
        return handle.Get<Template>()->Instantiate({})->Get<T>();
    }
    static AssetHandle LoadBoss(std::string name, int stage) { return LoadBossSkeletonCommand().Execute(name, stage); }
    static Json Table(const char* name) { return Json::Parse(Assets::Load<TextAsset>(name).Get<TextAsset>()->Text()); }
    // A single play that has ended still counts as current while nothing follows it, which the
    // test of the dead boss relies on.
    static std::string Playing(Ref<Component> figure) {
        auto& entry = figure->Owner()->GetInChildren<SkeletonGraphic>()->Track()->Current();
        return entry ? entry->Name() : "";
    }
    // Relies on the search passing over effects that are switched off. An empty name matches every
    // effect.
    static int Shown(Ref<Component> figure, const std::string& name) {
        return std::ranges::count_if(figure->Owner()->GetAllInChildren<ParticleSystem>(),
                                     [&](auto& effect) { return effect->Owner()->Name().starts_with(name); });
    }
};

TEST_F(Figures, EveryBossOfTheTableHasItsPicturesAndEveryAnimationInEveryStage) {
    const Json rows = Table("tbbossconfig");
    // An empty table would otherwise pass, since the loop would check nothing.
    ASSERT_FALSE(rows.Items().empty());
    for (auto& row : rows.Items()) {
        for (auto column : {"Boss_Image", "Boss_BG"})
            EXPECT_TRUE(Assets::Contains(row[column].AsText(), typeid(Sprite))) << row[column].AsText();
        for (int stage = 1; stage <= 4; ++stage) {
            auto boss = Place<BossControl>(LoadBoss(row[Format("Boss_Res{}", stage)].AsText(), stage));
            // More than half a second also rules out the 0 that a boss without a skeleton returns.
            for (auto type : {idle, entrance, readytoattack, attack, hitted, dead, paralyzed})
                EXPECT_GT(boss->GetAnimationDuration(type), 0.5) << boss->Owner()->Name();
            EXPECT_LE(boss->GetAnimationDuration(attack), 1.2) << "the server's lead allows no more";
            DestroyNow(boss->Owner());
        }
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(Figures, EveryCatAndLeaderHasItsPictureItsDanceAndItsAnimations) {
    using Cat = ECatAnimationType;
    auto rows = Table("tbcatskinconfig").As<std::vector<CatSkinConfigData>>();
    ASSERT_FALSE(rows.empty());
    for (auto& row : rows) {
        EXPECT_TRUE(Assets::Contains(row.CatImage, typeid(Sprite))) << row.CatImage;
        EXPECT_TRUE(Assets::Contains(row.Dance, typeid(Texture))) << row.Dance;
        auto cat = Place<CatControl>(Assets::Load<Template>("cat_" + row.CatRes));
        for (auto type : {Cat::idle, Cat::attack, Cat::hitted, Cat::victory, Cat::fail})
            EXPECT_GT(cat->GetAnimateDuration(type), 0.5) << row.CatRes;
    }
    for (int camp = 1; camp <= 16; ++camp) {
        auto name = Format("{}", ZorvikDefines::EnumMBTIType(camp));
        // The picture takes the name in lower case and the dance takes it as it is: a camp named
        // ABCD needs cat_abcd and ABCD_dance.
        EXPECT_TRUE(Assets::Contains("cat_" + ToLower(name), typeid(Sprite))) << name;
        EXPECT_TRUE(Assets::Contains(name + "_dance", typeid(Texture))) << name;
    }
    auto shopCat = Place<OtherCatControl>(Assets::Load<Template>("OtherCat"));
    shopCat->PlayAnimate(true);
    EXPECT_EQ(Playing(shopCat), "default");
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(Figures, TheReviveEffectFillsTheTwoSecondsThatTheServerAllows) {
    auto effect = Place<ParticleSystem>(Assets::Load<Template>("CatReviveEffect"));
    effect->Owner()->SetActive(true);
    StepSeconds(1.9);
    EXPECT_TRUE(effect->IsAlive());
    // The effect must end between 1.9 and 2.05 seconds after it was switched on.
    StepSeconds(0.15);
    EXPECT_FALSE(effect->IsAlive());
}

TEST_F(Figures, AStageOutOfRangeLoadsTheNearestAndAnUnknownBossNothing) {
    EXPECT_EQ(LoadBoss("tock", 0).Address(), "boss_tock_stage1");
    EXPECT_EQ(LoadBoss("tock", 7).Address(), "boss_tock_stage4");
    EXPECT_FALSE(LoadBoss("", 1));
    EXPECT_FALSE(LoadBoss("nobody", 1));
    // Exactly one error: the unknown name is logged, the empty one is not.
    EXPECT_THAT(log.Errors(), testing::ElementsAre(testing::HasSubstr("nobody")));
}

TEST_F(Figures, ABossFinishesASinglePlayAndThenTakesUpTheLatestDefault) {
    auto boss = Place<BossControl>(LoadBoss("baron", 1));
    std::vector<EBossAnimationType> completed;
    boss->SetCompleteCallback([&](auto&, auto type, auto&) { completed.push_back(type); });
    boss->SetDefaultAnimation(idle);
    // The boss is in its old default, so the new one replaces it at once and brings its steam
    // along.
    boss->SetDefaultAnimation(readytoattack);
    EXPECT_EQ(Playing(boss), "readytoattack");
    EXPECT_EQ(Shown(boss, "Steam"), 1);

    boss->PlayAnimate(attack, false);
    EXPECT_EQ(Shown(boss, "Steam"), 0);
    StepSeconds(0.6);
    // Refused, since the attack is in progress. After another 0.6 seconds the first play is 1.2
    // seconds old and has ended; a restarted one would be only half as far. The single entry in
    // completed confirms it.
    boss->PlayAnimate(attack, false);
    boss->SetDefaultAnimation(paralyzed);
    EXPECT_EQ(Playing(boss), "attack");
    StepSeconds(0.6);
    EXPECT_EQ(Playing(boss), "paralyzed");
    EXPECT_THAT(completed, testing::ElementsAre(attack));

    // Switching off clears both the track and the state, so OnEnable finds none and starts the
    // default again.
    boss->Owner()->SetActive(false);
    boss->Owner()->SetActive(true);
    EXPECT_EQ(Playing(boss), "paralyzed");
}

TEST_F(Figures, WithoutADefaultABossStaysDownAndCanPlayTheSameAgain) {
    auto boss = Place<BossControl>(LoadBoss("baron", 1));
    int deaths = 0;
    boss->SetDefaultAnimation(idle);
    // Taking the default away does not stop the idle loop. It only leaves nothing to return to
    // after a single play.
    boss->SetDefaultAnimation(none);
    boss->SetCompleteCallback([&](auto&, auto, auto&) { ++deaths; });
    for (int time = 1; time <= 2; ++time) {
        // The second round works because the completion has set the state back to none, although
        // the last pose still shows.
        boss->PlayAnimate(dead, false);
        StepSeconds(2);
        EXPECT_EQ(Playing(boss), "dead");
        EXPECT_EQ(deaths, time);
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(Figures, BulletsBurstOnTheirTargetsAreReusedAndEndWithTheFigure) {
    auto boss = Place<BossControl>(LoadBoss("static", 1));
    std::vector targets{SceneObject::Create("Left")->GetTransform(), SceneObject::Create("Right")->GetTransform()};
    targets[0]->SetPosition({-200, -700, 0});
    boss->PlayAttackEffect(targets, 0.25);
    EXPECT_EQ(Shown(boss, "Bullet"), 2);
    // The flight takes 0.25 seconds, so both bullets have landed and their hits have just begun.
    StepSeconds(0.3);
    EXPECT_EQ(Shown(boss, "Bullet"), 0);
    ASSERT_EQ(Shown(boss, "Hit"), 2);
    // With the bullets off, the first particle system found is the hit on the first target.
    EXPECT_EQ(boss->Owner()->GetInChildren<ParticleSystem>()->GetTransform()->Position(), targets[0]->Position());
    StepSeconds(0.6);
    EXPECT_EQ(Shown(boss, "Hit"), 0);

    auto pool = boss->Owner()->Find("Attack");
    // Copies are placed beside their template, so a pool that grew would show in this count.
    int copies = pool->ChildCount();
    boss->PlayAttackEffect(targets, 0.25);
    EXPECT_EQ(pool->ChildCount(), copies);
    // Switched off in mid-flight. If the flights' tweens outlived that, hits would appear within
    // the 0.3 seconds after the boss is back.
    boss->Owner()->SetActive(false);
    boss->Owner()->SetActive(true);
    StepSeconds(0.3);
    EXPECT_EQ(Shown(boss, ""), 0);
}

} // namespace
} // namespace Zorvik
