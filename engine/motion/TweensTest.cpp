/*
 * Checks the tween shortcuts by running each for half of its second and comparing the value
 * reached with one worked out by hand. ExpectHalfWay does the stepping for the three tests, and
 * also kills the tween by its key to show that it can be found by the thing it moves. The first
 * test covers transforms, the second components, and the third a material, including what happens
 * to a running tween once the material is let go.
 */
#include "engine/motion/Tweens.h"
#include "engine/scene/audio/AudioSource.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/LogCapture.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"
#include <gmock/gmock.h>

namespace Engine {
namespace {

using namespace Tweens;

// Start and read are closures rather than values, so that a table of shortcuts can be built before
// the part they work on exists.
struct Shortcut {
    const char* name;
    std::function<Tween()> start;
    std::function<MotionValue()> read;
    MotionValue halfWay;
};

// Each shortcut takes one second, and must be found by `key`.
void ExpectHalfWay(const Shortcut& shortcut, TweenKey key) {
    SCOPED_TRACE(shortcut.name);
    // Linear easing makes half the time mean half the way, which the expected values count on.
    shortcut.start().SetEase(Ease::Linear);
    frame.Step(0.25);
    frame.Step(0.25);
    // The step after this would carry a tween that is still running to 0.75, so the comparison
    // fails if the key did not find it.
    Kill(key);
    frame.Step(0.25);
    EXPECT_THAT(shortcut.read().parts, testing::Pointwise(testing::DoubleNear(1e-3), shortcut.halfWay.parts));
}

TEST(Tweens, TellWorldLocalAndAnchoredPlacesApartAndLeaveOtherAxesAlone) {
    auto parent = SceneObject::Create("Parent")->GetTransform();
    // The shift and the scale of 2 give world, local and anchored places different numbers, so a
    // shortcut that uses the wrong channel misses its expected value.
    parent->SetLocalPosition({100, 200, 0});
    parent->SetLocalScale(Vec3::All(2));
    parent->SetSize({40, 60});
    Ref<Transform> part;
    auto world = [&] { return part->Position(); };
    auto local = [&] { return part->LocalPosition(); };
    auto anchored = [&] { return part->AnchoredPosition(); };
    auto scale = [&] { return part->LocalScale(); };
    auto angles = [&] { return part->LocalEulerAngles(); };

    // It starts anchored at (2, 4), which is (22, 34) in its parent and (144, 268) in the world.
    const Shortcut shortcuts[] = {
        {"Move", [&] { return Move(part, {0, 0, 8}, 1); }, world, Vec3{72, 134, 4}},
        {"MoveX", [&] { return MoveX(part, 0, 1); }, world, Vec3{72, 268, 0}},
        {"MoveY", [&] { return MoveY(part, 0, 1); }, world, Vec3{144, 134, 0}},
        {"Path", [&] { return Path(part, {{144, 278, 0}, {174, 278, 0}}, 1); }, world, Vec3{154, 278, 0}},
        {"LocalMove", [&] { return LocalMove(part, {}, 1); }, local, Vec3{11, 17, 0}},
        {"LocalMoveX", [&] { return LocalMoveX(part, 0, 1); }, local, Vec3{11, 34, 0}},
        {"LocalMoveY", [&] { return LocalMoveY(part, 0, 1); }, local, Vec3{22, 17, 0}},
        {"LocalPath", [&] { return LocalPath(part, {{22, 44, 0}, {52, 44, 0}}, 1); }, local, Vec3{32, 44, 0}},
        {"Slide", [&] { return Slide(part, {}, 1); }, anchored, Vec2{1, 2}},
        {"SlideX", [&] { return SlideX(part, 0, 1); }, anchored, Vec2{1, 4}},
        {"SlideY", [&] { return SlideY(part, 0, 1); }, anchored, Vec2{2, 2}},
        {"Resize", [&] { return Resize(part, {30, 0}, 1); }, [&] { return part->Size(); }, Vec2{20, 5}},
        {"Scale", [&] { return Scale(part, 3, 1); }, scale, Vec3{2, 2, 2}},
        {"ScaleX", [&] { return ScaleX(part, 3, 1); }, scale, Vec3{2, 1, 1}},
        {"ScaleY", [&] { return ScaleY(part, 3, 1); }, scale, Vec3{1, 2, 1}},
        {"Rotate", [&] { return Rotate(part, {20, 340, 60}, 1); }, angles, Vec3{10, 350, 30}},
        {"RotateX", [&] { return RotateX(part, 20, 1); }, angles, Vec3{10, 0, 0}},
        {"RotateY", [&] { return RotateY(part, 20, 1); }, angles, Vec3{0, 10, 0}},
    };
    for (auto& shortcut : shortcuts) {
        // The closures hold the variable part by reference, so assigning it here points them at a
        // fresh object that no earlier shortcut has moved.
        part = SceneObject::Create("Part", parent->Owner())->GetTransform();
        // Anchored to the parent's upper right corner, half of 40 by 60 from its middle, the part
        // lies at (20 + 2, 30 + 4) = (22, 34) locally and at (100 + 2 * 22, 200 + 2 * 34) = (144,
        // 268) in the world.
        part->SetAnchors({1, 1}, {1, 1});
        part->SetSize({10, 10});
        part->SetAnchoredPosition({2, 4});
        ExpectHalfWay(shortcut, part);
    }
}

TEST(Tweens, MoveTheValuesOfComponentsAndAreFoundByThem) {
    auto object = SceneObject::Create("Parts");
    auto group = object->Add<CanvasGroup>();
    auto image = object->Add<Image>();
    auto slider = object->Add<Slider>();
    auto sound = object->Add<AudioSource>();
    auto text = SceneObject::Create("Text")->Add<Text>();
    auto color = [&] { return image->GetColor(); };

    ExpectHalfWay({"group", [&] { return Fade(group, 0, 1); }, [&] { return group->Alpha(); }, 0.5}, group);
    // From white, halfway to (0, 1, 0.5) is (0.5, 1, 0.75). The killed tween leaves that colour in
    // place, and the next line counts on it to show that Fade changes alpha alone, so the two must
    // stay in this order.
    ExpectHalfWay({"Tint", [&] { return Tint(image, {0, 1, 0.5}, 1); }, color, Color{0.5, 1, 0.75, 1}}, image);
    ExpectHalfWay({"Fade", [&] { return Fade(image, 0, 1); }, color, Color{0.5, 1, 0.75, 0.5}}, image);
    ExpectHalfWay({"Fill", [&] { return Fill(image, 0, 1); }, [&] { return image->FillAmount(); }, 0.5}, image);
    // The end of 50 and a halfway value of 40 imply a font size of 30 at the start.
    ExpectHalfWay({"FontSize", [&] { return FontSize(text, 50, 1); }, [&] { return text->FontSize(); }, 40}, text);
    ExpectHalfWay({"slider", [&] { return SliderValue(slider, 1, 1); }, [&] { return slider->Value(); }, 0.5}, slider);
    ExpectHalfWay({"Volume", [&] { return Volume(sound, 0, 1); }, [&] { return sound->Volume(); }, 0.5}, sound);
}

TEST(Tweens, ThatOfAMaterialEndsWithItsLastUser) {
    Testing::LogCapture log;
    auto material = Material::Create(Shaders::Silhouette);
    auto whiten = [&] { return MaterialFloat(material, "_FillAmount", 1, 1); };
    ExpectHalfWay({"MaterialFloat", whiten, [&] { return material->GetFloat("_FillAmount"); }, 0.5}, material);

    auto tween = whiten();
    // The tween is active and has not been stepped yet. One step must end it without an error in
    // the log, though its closures still hold a pointer to the material.
    material = nullptr;
    frame.Step(0.25);
    EXPECT_FALSE(tween.IsActive());
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
} // namespace Engine
