/*
 * Builds a switcher with two groups in code and checks it by what is active and how large the
 * buttons are. The groups are filled in before the first wait, since Start reads them to choose
 * the first.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/ElasticSwitchAnimation.h"
#include "Tovrin/Testing/TovrinFixture.h"

namespace Tovrin {
namespace {

TEST_F(TovrinFixture, TheSwitcherSwapsScalePicturesAndEffects) {
    auto root = SceneObject::Create("Switcher");
    auto switcher = root->Add<ElasticSwitchAnimation>();
    auto part = [&] { return SceneObject::Create("Part", root); };
    for (int i = 0; i < 2; ++i) {
        switcher->buttonGroups.push_back({part(), {{part(), 0}, {part(), 1}}});
        switcher->particleEffects.push_back(part()->Add<ParticleSystem>());
        switcher->loopParticleEffects.push_back(part()->Add<ParticleSystem>());
    }
    // Its two pictures, its short effect and its lasting one.
    auto shown = [&](int i) {
        auto& pictures = switcher->buttonGroups[i].displayElements;
        return std::vector{pictures[0].targetObject->ActiveSelf(), pictures[1].targetObject->ActiveSelf(),
                           switcher->particleEffects[i]->Owner()->ActiveSelf(),
                           switcher->loopParticleEffects[i]->Owner()->ActiveSelf()};
    };
    auto scale = [&](int i) { return switcher->buttonGroups[i].button->GetTransform()->LocalScale().x; };

    hand.Wait(0.5);
    // Half a second in, the picture due at 0 is up and the one due at 1 is not, while both effects
    // play.
    EXPECT_EQ(shown(0), (std::vector{true, false, true, true}));
    switcher->OnButtonClick(1);
    // The short effect starts 0.15 seconds after the click and lasts two, so it is over by 2.5;
    // the looping one goes on.
    hand.Wait(2.5);
    // Neither call may change anything: 1 is already chosen, and 2 has no group.
    switcher->OnButtonClick(1);
    switcher->OnButtonClick(2);
    EXPECT_EQ(shown(0), (std::vector{false, false, false, false}));
    EXPECT_EQ(shown(1), (std::vector{true, true, false, true}));
    EXPECT_FLOAT_EQ(scale(0), 1);
    EXPECT_FLOAT_EQ(scale(1), 7.f / 6);
}

} // namespace
} // namespace Tovrin
