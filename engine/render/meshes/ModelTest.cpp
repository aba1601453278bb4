/*
 * Tests the reader end to end: a small scene, written as text, is packed into a binary glTF file,
 * loaded, instantiated and judged by the pixels drawn, the colliders hit and the errors or
 * warnings given. The fixture gives each test a camera and a copy of that scene. Variants are made
 * by replacing pieces of the text, so the tests depend on the exact wording and spacing of
 * Description.
 */
#include "engine/render/meshes/Model.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/io/Encoding.h"
#include "engine/media/Pictures.h"
#include "engine/render/meshes/Light.h"
#include "engine/render/meshes/MeshCollider.h"
#include "engine/render/meshes/MeshRenderer.h"
#include "engine/render/meshes/NodeAnimation.h"
#include "engine/testing/LogCapture.h"
#include <gtest/gtest.h>

namespace Engine {
namespace {

// A small red square in front of a large blue one, and a clip that moves the red one to the right in two seconds.
const std::string Description = R"({
    "asset": {"version": "2.0"}, "scenes": [{"nodes": [0, 1]}],
    "nodes": [{"name": "front", "mesh": 0, "translation": [0, 0.5, 1]}, {"name": "back", "mesh": 1, "scale": [3, 3, 3]}],
    "meshes": [{"primitives": [{"attributes": {"POSITION": 0}, "material": 0}]},
               {"primitives": [{"attributes": {"POSITION": 0}, "material": 1}]}],
    "materials": [{"pbrMetallicRoughness": {"baseColorFactor": [1, 0, 0, 1]}},
                  {"pbrMetallicRoughness": {"baseColorFactor": [0, 0, 1, 1]}}],
    "animations": [{"name": "slide", "samplers": [{"input": 1, "output": 2}],
                    "channels": [{"sampler": 0, "target": {"node": 0, "path": "translation"}}]}],
    "accessors": [{"bufferView": 0, "componentType": 5126, "type": "VEC3", "count": 6},
                  {"bufferView": 0, "byteOffset": 72, "componentType": 5126, "type": "SCALAR", "count": 2},
                  {"bufferView": 0, "byteOffset": 80, "componentType": 5126, "type": "VEC3", "count": 2}],
    "bufferViews": [{"buffer": 0, "byteLength": 104}], "buffers": [{"byteLength": 104}]})";

// Packs the description and 26 floats into a 12-byte header, a JSON chunk and a BIN chunk. The
// floats take 104 bytes: six corners in bytes 0 to 71, the key times 0 and 2 from 72, and the
// positions (0, 0, 1) and (4, 0, 1) from 80, just where the accessors look for them.
std::string Binary(std::string description) {
    const float numbers[] = {-1, -1, 0, 1, -1, 0, 1, 1, 0, 1, 1, 0, -1, 1, 0, -1, -1, 0, 0, 2, 0, 0, 1, 4, 0, 1};
    std::string data(reinterpret_cast<const char*>(numbers), sizeof numbers);
    // A chunk has to end on a multiple of four, so 1001 characters are filled up to 1004. The 104
    // bytes of data need no filling.
    description.resize((description.size() + 3) / 4 * 4, ' ');
    auto word = [](uint32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
    // The length 4 is given because the name's last character is a zero, at which a plain literal
    // would end.
    auto chunks = word(description.size()) + "JSON" + description + word(data.size()) + std::string("BIN\0", 4) + data;
    return "glTF" + word(2) + word(12 + chunks.size()) + chunks;
}

class ModelTest : public testing::Test {
protected:
    ModelTest() {
        Screen::SetSize(100, 100);
        camera->SetPerspective(true);
        camera->GetTransform()->SetLocalPosition({0, 0, -10});
    }

    // Answers an empty string when nothing is hit. Screen points count y from the bottom and
    // captured pixels from the top, so screen y 68 and row 32 are at the same height.
    std::string Picked(Vec2 screenPoint) {
        auto hit = MeshCollider::Pick(camera->RayThrough(screenPoint));
        return hit ? hit->collider->Owner()->Name() : "";
    }

    // These are set in this order, before the constructor's body: the copy needs the template, and
    // front needs the copy.
    Ref<Camera> camera = SceneObject::Create("Camera")->Add<Camera>();
    Held<Template> source = LoadModel("squares", Binary(Description));
    Ref<SceneObject> model = source->Instantiate(nullptr);
    Ref<MeshRenderer> front = model->Find("front")->Get<MeshRenderer>();
};

TEST_F(ModelTest, IsDrawnByDepthAndLit) {
    Light::SetAmbient({0.4, 0.4, 0.4});
    auto dim = Screen::Capture();
    // Both squares cover this pixel, and the red one wins because it is nearer: its z of 1 in the
    // file becomes -1 here, 9 units from the camera against 10.
    EXPECT_NEAR(dim.At(50, 32).r, 87, 3);
    EXPECT_NEAR(dim.At(50, 68).b, 87, 3);
    EXPECT_EQ(dim.At(2, 2), (Pixel{0, 0, 0, 255}));

    auto light = SceneObject::Create("Light")->Add<Light>();
    EXPECT_NEAR(Screen::Capture().At(50, 32).r, 214, 3);
    // Turned by 180 degrees, the light reaches only the backs, so just the ambient light is left.
    light->GetTransform()->SetLocalEulerAngles({0, 180, 0});
    EXPECT_TRUE(Screen::Capture() == dim);
}

TEST_F(ModelTest, IsSeenFromOutsideUnlessItsMaterialHasTwoSides) {
    auto isRed = [] { return Screen::Capture().At(50, 45).r > 0; };
    model->GetTransform()->SetLocalScale({-1, 1, 1});
    EXPECT_TRUE(isRed());
    // Now the backs face the camera. The turn also puts the red square behind the blue one, so the
    // red seen at the end shows that the blue back is not drawn either.
    model->GetTransform()->SetLocalEulerAngles({0, 180, 0});
    EXPECT_FALSE(isRed());

    auto thin = ReplaceAll(Description, "[1, 0, 0, 1]}", R"([1, 0, 0, 1]}, "doubleSided": true)");
    LoadModel("thin", Binary(thin))->Instantiate(nullptr)->GetTransform()->SetLocalEulerAngles({0, 180, 0});
    EXPECT_TRUE(isRed());
}

TEST_F(ModelTest, TheRestStandsWhenAMeshCannotBeDrawn) {
    Testing::LogCapture log;
    model->Find("back")->Get<MeshRenderer>()->OwnMaterial()->SetTexture(Material::MainTexture,
                                                                        Texture::Create(Bitmap(Bitmap::MaxSide, 1)));
    EXPECT_GT(Screen::Capture().At(50, 45).r, 0);
    EXPECT_TRUE(log.Contains("32768 x 1"));
}

TEST_F(ModelTest, AnOwnMaterialGlowsWithoutChangingOtherCopies) {
    front->OwnMaterial()->SetColor("_EmissionColor", {0, 1, 0});
    // The colour does nothing until the keyword is on. The second OwnMaterial call answers the
    // same copy, so the colour is still set.
    EXPECT_EQ(Screen::Capture().At(50, 45).g, 0);
    front->OwnMaterial()->SetKeyword("_EMISSION", true);
    EXPECT_EQ(Screen::Capture().At(50, 45).g, 255);
    EXPECT_FALSE(source->Root()->Find("front")->Get<MeshRenderer>()->SharedMaterial()->HasKeyword("_EMISSION"));
}

TEST_F(ModelTest, PicksTheNearestEnabledColliderDrawnOrNot) {
    front->SetEnabled(false);
    EXPECT_EQ(Screen::Capture().At(50, 45).r, 0);
    EXPECT_EQ(Picked({52, 68}), "front");
    EXPECT_EQ(Picked({52, 32}), "back");
    EXPECT_EQ(Picked({2, 2}), "");
    front->Get<MeshCollider>()->SetEnabled(false);
    EXPECT_EQ(Picked({52, 68}), "back");
}

TEST_F(ModelTest, ClipsMoveTheNodesOfTheCopy) {
    auto animation = model->Get<NodeAnimation>();
    EXPECT_EQ(animation->ClipNames(), std::vector<std::string>{"slide"});
    EXPECT_EQ(animation->Duration("slide"), 2);
    // The keys are x 0 at 0 seconds and x 4 at 2 seconds: 0.5 is a quarter of the way, so x is 1,
    // while -1 and 9 hold the first and the last key. The clip replaces the whole position, so the
    // node's own y of 0.5 gives way to 0.
    for (auto [seconds, x] : {std::pair{-1.f, 0.f}, {0.5f, 1.f}, {9.f, 4.f}}) {
        animation->Show({{"slide", seconds}});
        EXPECT_EQ(front->GetTransform()->LocalPosition(), (Vec3{x, 0, -1}));
    }
    EXPECT_NEAR(camera->WorldToScreen(front->GetTransform()->Position()).x, 111.05, 0.1);
}

TEST_F(ModelTest, RefusesDamagedFiles) {
    // In turn: more corners than the buffer holds, a missing material, a node that is its own
    // child, a number too large for a float, indices and positions from missing accessors, a
    // missing node, six output values for two key times, and data in another file.
    for (auto [from, to] : {std::pair{R"("count": 6)", R"("count": 600)"},
                            {R"("material": 1)", R"("material": 7)"},
                            {R"("name": "back")", R"("children": [1])"},
                            {"[3, 3, 3]", "[3, 1e39, 3]"},
                            {R"("material": 1)", R"("indices": 90000000)"},
                            {R"("POSITION": 0)", R"("POSITION": 90000000)"},
                            {R"("node": 0)", R"("node": 2)"},
                            {R"("output": 2)", R"("output": 0)"},
                            {R"({"byteLength": 104}])", R"({"byteLength": 104, "uri": "other.bin"}])"}})
        EXPECT_THROW(LoadModel("broken", Binary(ReplaceAll(Description, from, to))), Error) << to;
    EXPECT_THROW(LoadModel("cut", Binary(Description).substr(0, 500)), Error);
    // The header's length is lowered by 8 to match the shortened file, so only the BIN chunk,
    // which claims 104 bytes where 96 are left, gives the damage away.
    auto nearlyWhole = Binary(Description);
    uint32_t length = nearlyWhole.size() - 8;
    std::memcpy(&nearlyWhole[8], &length, sizeof length);
    EXPECT_THROW(LoadModel("cut", nearlyWhole.substr(0, length)), Error);

    auto deep = ReplaceAll(Description, R"("2.0")",
                           R"("2.0", "extras": )" + std::string(100'000, '[') + std::string(100'000, ']'));
    EXPECT_THROW(LoadModel("deep", deep), Error);
    EXPECT_THROW(LoadModel("deep", Binary(deep)), Error);
}

TEST_F(ModelTest, RefusesASmallFileThatUnfoldsIntoTooMuch) {
    // ReplaceAll fills both meshes, so 12,000 more primitives of six corners each unfold from the
    // same 72 bytes.
    std::string primitives = R"("primitives": [)";
    for (int count = 0; count < 6000; count++) primitives += R"({"attributes": {"POSITION": 0}},)";
    EXPECT_THROW(LoadModel("bomb", Binary(ReplaceAll(Description, R"("primitives": [)", primitives))), Error);

    std::string buffers = R"("buffers": [)";
    for (int count = 0; count < 100; count++) buffers += R"({"byteLength": 104},)";
    EXPECT_THROW(LoadModel("bomb", Binary(ReplaceAll(Description, R"("buffers": [)", buffers))), Error);
}

TEST_F(ModelTest, AnEmissiveTextureSaysWhereAndHowItGlows) {
    // The base colour is black, so the green can come only from the texture, which has one colour
    // throughout.
    auto glowing = ReplaceAll(Description, "[1, 0, 0, 1]}",
                              R"([0, 0, 0, 1]}, "emissiveFactor": [1, 1, 1], "emissiveTexture": {"index": 0})");
    glowing.insert(1, R"("textures": [{"source": 0}], "images": [{"uri": "data:image/png;base64,)" +
                          ToBase64(EncodePng(Bitmap(2, 2, {0, 200, 0, 255}))) + R"("}],)");
    // Otherwise the fixture's red square would lie over the same pixel.
    model->SetActive(false);
    LoadModel("glowing", Binary(glowing))->Instantiate(nullptr);
    EXPECT_EQ(Screen::Capture().At(50, 45), (Pixel{0, 200, 0, 255}));
}

TEST_F(ModelTest, SaysWhatItLeavesOut) {
    Testing::LogCapture log;
    LoadModel("plain", Binary(Description));
    EXPECT_TRUE(log.Entries().empty());

    auto rich = ReplaceAll(Description, R"("material": 1)", R"("targets": [{"POSITION": 0}])");
    LoadModel("rich", Binary(rich.insert(1, R"("skins": [{"joints": [0], "inverseBindMatrices": 0}],)")));
    EXPECT_TRUE(log.Contains("'rich' has skins"));
    EXPECT_TRUE(log.Contains("'rich' has morph targets"));
}

TEST_F(ModelTest, APictureIsReadFromItsBufferAndNotBeyond) {
    auto png = EncodePng(Bitmap(3, 2));
    auto load = [&](size_t offset, size_t length) {
        // The picture lies behind four bytes of padding, so a reader that ignored the offset would
        // take them for the start of the PNG.
        LoadModel("painted", R"({"asset": {"version": "2.0"}, "scenes": [{"nodes": []}],
            "materials": [{"pbrMetallicRoughness": {"baseColorTexture": {"index": 0}}}],
            "textures": [{"source": 0}], "images": [{"bufferView": 0, "mimeType": "image/png"}],)" +
                                 Format(R"("bufferViews": [{{"buffer": 0, "byteOffset": {}, "byteLength": {}}}],
            "buffers": [{{"byteLength": {}, "uri": "data:application/octet-stream;base64,{}"}}]}})",
                                        offset, length, png.size() + 4, ToBase64("pad." + png)));
    };
    EXPECT_NO_THROW(load(4, png.size()));
    EXPECT_THROW(load(4, 90'000), Error);
    EXPECT_THROW(load(90'000, png.size()), Error);
}

TEST_F(ModelTest, AnyWrongNumberGivesAnErrorOrAModelThatCanBeUsed) {
    const std::string_view digits = "0123456789";
    // Takes each run of digits in turn: 5126 is one run, 0.5 is two, and even the 3 of VEC3 is
    // replaced. The text ends in a brace, so a run always has an end.
    for (size_t start = 0, end = 0; (start = Description.find_first_of(digits, end)) != Description.npos;) {
        end = Description.find_first_not_of(digits, start);
        for (auto wrong : {"-1", "0", "3", "2147483647", "1e39"}) {
            Held<Template> loaded;
            try {
                loaded = LoadModel("odd", Binary(std::string(Description).replace(start, end - start, wrong)));
            } catch (const Error&) {
                continue;
            }
            auto copy = loaded->Instantiate(nullptr);
            auto animation = copy->Get<NodeAnimation>();
            // The first digit is at index 28, so start - 20 stays in range.
            EXPECT_NO_THROW(animation->Show({{"slide", 1}})) << Description.substr(start - 20, 20) << wrong;
            Picked({50, 50});
            copy->SetActive(false);
        }
    }
}

} // namespace
} // namespace Engine
