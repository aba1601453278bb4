/*
 * Checks the gradient's vertex colours on a mesh built by hand, and the name label in a started
 * game.
 */
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "Tovrin/Scripts/Tools/Effects/GradientEffect.h"
#include "Tovrin/Scripts/Views/Common/ElfNameView/ElfNameMediator.h"
#include "Tovrin/Testing/TovrinFixture.h"

namespace Tovrin {

TEST(GradientEffect, ReplacesTheColoursAndCopesWithAFlatGraphic) {
    VoskarBite::GradientEffect effect;
    for (float height : {10.f, 0.f}) {
        MeshBuilder mesh;
        mesh.AddQuad({0, 0, 10, height}, {}, Color::Rgb(0xFF0000));
        effect.ModifyMesh(mesh);
        EXPECT_EQ(mesh.Vertices()[0].color, effect.bottomColor);
        // At height 0 there is no span to blend over, so both vertices take the bottom colour.
        EXPECT_EQ(mesh.Vertices()[1].color, height > 0 ? effect.topColor : effect.bottomColor);
    }
}

TEST_F(TovrinFixture, TheNameLabelShowsANameAndComplainsOfNone) {
    Start();
    auto label = ViewHelper::LoadSubView<MainSceneViewMediator, ElfNameMediator>();
    label->SetName("Somebody");
    hand.See("Somebody");
    // The error is announced before the call that raises it.
    ExpectError("精灵名称为空");
    label->SetName("");
    hand.SeeGone("Somebody");
}

} // namespace Tovrin
