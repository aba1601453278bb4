/*
 * Checks the language components on objects made from small layouts in a package in memory. One
 * provider supplies the only translated key, and assets are registered under addresses such as
 * "zh_start". A test shows a layout, switches the language with Speak, which also steps the frames
 * that loading needs, and looks at what the target component then shows.
 */
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/UiTypes.h"
#include "foundation/FoundationTypes.h"
#include "foundation/Lang/LanguageImage.h"
#include "foundation/Lang/LanguageMaterial.h"
#include "foundation/Lang/LanguageParticleMaterial.h"
#include "foundation/Lang/LanguageTemplate.h"
#include "foundation/Lang/LanguageText.h"
#include "foundation/Lang/Languages.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

using namespace Testing;

// Knows "hello" alone: Chinese for "zh", English for any other language. For other keys it gives
// nothing, and a text then shows the key itself.
struct Greetings : ILangProvider {
    int SortingOrder() const override { return 0; }
    std::optional<std::string> Get(const std::string& key, const std::string& language) const override {
        if (key != "hello") return std::nullopt;
        return language == "zh" ? "你好" : "Hello";
    }
};

struct LanguageBehaviourTest : testing::Test {
    LogCapture log;
    MemoryPackage package{"Game"};
    int layouts = 0;

    LanguageBehaviourTest() {
        TypeRegistry::Add(UiTypes());
        TypeRegistry::Add(FoundationTypes());
        package.MakeDefault();
        Languages::Instance()->AddProvider(std::make_shared<Greetings>());
    }

    // Registers the layout under an address of its own, counted up so that several fit in one
    // test, then instantiates it without a parent and returns the first T in it.
    template <class T> Ref<T> Show(std::string layout) {
        auto address = "Layout" + std::to_string(layouts++);
        package.AddLayout(address, layout);
        return Assets::Load<Template>(address).Get<Template>()->Instantiate(nullptr)->GetInChildren<T>();
    }
    template <class T> Held<T> Add(std::string address, Held<T> asset) { return package.Add(address, asset), asset; }
    // The odd width makes a rate of 1.5 end on a half, which the rounding test needs.
    Held<Texture> AddTexture(std::string address) { return Add(address, Texture::Create(Bitmap(101, 50))); }
    Held<Sprite> AddSprite(std::string address) {
        return Add(address, Sprite::Create(Texture::Create(Bitmap(20, 10))));
    }
    static void Speak(std::string language) {
        Languages::Instance()->SetLang(language);
        // Enough frames for a load that fails and for the default language's load that follows it.
        StepFrames(4);
    }
};

TEST_F(LanguageBehaviourTest, ATextFollowsTheLanguageWhileItIsEnabled) {
    auto bound = Show<LanguageText>(R"(<Text with="LanguageText" lang-key="hello"/>)");
    auto text = bound->GetText();
    EXPECT_EQ(text->GetText(), "你好");
    Speak("en");
    EXPECT_EQ(text->GetText(), "Hello");
    // Disabling ends the subscription, so the switch to "zh" goes unnoticed and the English text
    // stays.
    bound->SetEnabled(false);
    Speak("zh");
    EXPECT_EQ(text->GetText(), "Hello");
    bound->SetEnabled(true);
    bound->SetLangKey("unknown");
    EXPECT_EQ(text->GetText(), "unknown");
}

TEST_F(LanguageBehaviourTest, AScreenThatGoesAsTheLanguageChangesIsLeftAlone) {
    struct Label : LanguageBehaviour {
        void OnLanguageChanged(const std::string& language) override { Get<Text>()->SetText(language); }
    };
    auto object = SceneObject::Create("Label");
    // The object stays inactive until the key is set, because a component subscribes on being
    // enabled and only if it has a key by then.
    object->SetActive(false);
    object->Add<Text>();
    object->Add<Label>()->SetLangKey("hello");
    object->SetActive(true);
    // The object lives on until the frame's end, so the language change still reaches the label.
    // Without the check for destruction it would reach for a text that is gone.
    Destroy(object);
    Speak("en");
    EXPECT_TRUE(log.Errors().empty());
}

TEST_F(LanguageBehaviourTest, ATextTakesItsPreferredSizeWhereTheGroupExpands) {
    auto text = Show<Text>(R"(<ColumnGroup expand-height="yes">
        <Text with="LanguageText" lang-key="hello" layout-preferred="yes" size="300 5"/></ColumnGroup>)");
    // The width of 300 comes from the layout; the height of 5 gives way to the preferred one.
    EXPECT_EQ(text->GetTransform()->SizeDelta(), (Vec2{300, text->PreferredHeight()}));
}

TEST_F(LanguageBehaviourTest, AnImageFallsBackOnChineseAndElseKeepsWhatItShows) {
    auto chinese = AddSprite("zh_start"), english = AddSprite("en_start");
    auto bound = Show<LanguageImage>(R"(<Image with="LanguageImage" lang-key="start" resize="yes" resize-rate="2"/>)");
    auto image = bound->GetImage();
    Speak("en");
    EXPECT_EQ(image->GetSprite(), english);
    // The sprite of 20 by 10 times the rate of 2.
    EXPECT_EQ(image->GetTransform()->Size(), (Vec2{40, 20}));
    Speak("ja");
    EXPECT_EQ(image->GetSprite(), chinese);

    log.Clear();
    bound->SetLangKey("missing");
    StepFrames(10);
    EXPECT_EQ(image->GetSprite(), chinese);
    // One error for "ja_missing" and one for "zh_missing"; the sprite shown before stays.
    EXPECT_EQ(log.Errors().size(), 2u);

    bound->SetLangKey("start");
    // The new key has just started a load of "ja_start", which doesn't exist. Destroying the
    // object releases the handle, so no third error may follow.
    DestroyNow(bound->Owner());
    StepFrames(4);
    EXPECT_EQ(log.Errors().size(), 2u);
}

TEST_F(LanguageBehaviourTest, ARawImageLoadsATranslatedNameAtOnceAndRoundsItsSize) {
    auto texture = AddTexture("zh_你好");
    auto bound = Show<LanguageRawImage>(R"(<RawImage with="LanguageRawImage" lang-key="hello" need-translate="yes"
                                                     async-load="no" resize="yes" fill="parent"/>)");
    // No frame is stepped before this check: with async-load off, the texture must be there as
    // soon as the layout is.
    EXPECT_EQ(bound->GetRawImage()->GetTexture(), texture);
    bound->SetResizeRate(1.5);
    // 101 times 1.5 is 151.5, which rounds to the even 152; 50 times 1.5 is 75. The rectangle was
    // stretched over its parent and must now have a size of its own.
    EXPECT_EQ(bound->GetTransform()->Size(), (Vec2{152, 75}));
}

TEST_F(LanguageBehaviourTest, ATextureGoesOnTheSharedMaterialOrOnOneRenderer) {
    auto forAll = AddTexture("zh_all"), forOne = AddTexture("zh_one");
    auto material = Material::Create(Shaders::Lit);
    auto all = Show<LanguageMaterial>(R"(<LanguageMaterial lang-key="all"/>)");
    auto one = Show<LanguageRenderer>(R"(<LanguageRenderer lang-key="one"/>)");
    // Both renderers share one material, so a texture written to the wrong place would show up in
    // the checks on the other.
    for (Ref<LanguageMaterial> bound : {all, Ref<LanguageMaterial>(one)}) {
        auto renderer = SceneObject::Create("Mesh")->Add<Renderer>();
        renderer->SetSharedMaterial(material);
        bound->SetRenderer(renderer);
    }
    StepFrames(2);
    EXPECT_EQ(material->GetTexture("_MainTex"), forAll);
    EXPECT_TRUE(all->GetRenderer()->PropertyBlock().empty());
    EXPECT_EQ(one->GetRenderer()->PropertyBlock().ValueOr("_MainTex"), forOne);
}

TEST_F(LanguageBehaviourTest, ParticlesGetTheVariantOfTheirOwnMaterial) {
    Add("sparks", Material::Create(Shaders::Additive))->SetName("sparks");
    auto english = Add("en_sparks", Material::Create(Shaders::Additive));
    // No key is given; the component takes the name "sparks" from the material and loads
    // "en_sparks" by it.
    auto particles = Show<ParticleSystem>(R"(<ParticleSystem with="LanguageParticleMaterial" material="sparks"/>)");
    Speak("en");
    EXPECT_EQ(particles->GetMaterial(), english);
    Show<Transform>(R"(<LanguageParticleMaterial material-name="sparks"/>)");
    EXPECT_TRUE(log.Contains("has no ParticleSystem"));
}

TEST_F(LanguageBehaviourTest, ATemplateIsReplacedOnlyByOneThatHasLoaded) {
    package.AddLayout("en_title", R"(<Text text="English" scale="2"/>)")
        .AddLayout("ko_title", R"(<Text text="Korean"/>)");
    auto holder = Show<LanguageTemplate>(R"(<LanguageTemplate lang-key="title"/>)")->Owner();
    // There is no title for "ja", so the English one stays. The Korean one must replace it,
    // leaving a single child.
    for (auto [language, shown] : {std::pair{"en", "English"}, {"ja", "English"}, {"ko", "Korean"}}) {
        Speak(language);
        ASSERT_EQ(holder->ChildCount(), 1);
        EXPECT_EQ(holder->GetInChildren<Text>()->GetText(), shown);
        // The English layout asks for a scale of 2, yet the instance is put at 1.
        EXPECT_EQ(holder->Child(0)->GetTransform()->LocalScale(), Vec3::All(1));
    }
}

} // namespace
} // namespace AOT
