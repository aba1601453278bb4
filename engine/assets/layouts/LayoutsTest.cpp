/*
 * Builds small scenes from layout text kept in memory and checks the resulting components, bound
 * fields, names, positions and logged errors. The fixture registers the component types declared
 * first and supplies a shared sprite and the 'Row' layout. Make stores a text under a fresh
 * address, loads it as a template and instantiates it below a parent of known size. Mistakes in a
 * layout go to the captured log, so the log is what tells a complete build from one with parts
 * left out.
 */
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/core/Format.h"
#include "engine/core/TypeRegistry.h"
#include "engine/testing/LogCapture.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include <gmock/gmock.h>

namespace Engine {
namespace LayoutSamples {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

ENUM(Motion, FadeIn, SlideUp)

struct Entrance {
    Motion kind = Motion::FadeIn;
    Ref<SceneObject> target;
    float delay = 0;
    std::vector<int> beats;
    FIELDS(kind, target, delay, beats)
};

class Label : public Component {
public:
    // The tests reach these two fields as text, font-size and Font_Size, so matching must ignore
    // prefix, case and separators.
    std::string _text;
    int m_fontSize = 20;
    Color tint;
    FIELDS(_text, m_fontSize, tint)
};

class Row : public Component {
public:
    Ref<Label> Title;
    Ref<Image> Back;
    FIELDS(Title, Back)
};

class Screen : public Component {
public:
    Ref<Label> Title, Hint;
    Ref<Image> Back;
    Ref<RectTransform> Panel;
    std::vector<Ref<Row>> Rows;
    std::array<Ref<SceneObject>, 2> Pair;
    // Starts with one default item: elements in a layout replace it, while a binding to index 1
    // makes the list grow.
    std::vector<Entrance> Entrances{{}};
    std::map<std::string, Vec2> Spots;
    std::vector<Held<Sprite>> Medals;
    std::optional<Margins> Padding;
    Held<Template> Cell;
    uint8_t Small = 7;
    FIELDS(Title, Hint, Back, Panel, Rows, Pair, Entrances, Spots, Medals, Padding, Cell, Small)
};

class Layouts : public testing::Test {
protected:
    Layouts() {
        static const TypeList types{Declare<Label>(), Declare<Row>(), Declare<Screen>(), Declare<Image>(),
                                    Declare<Button>()};
        TypeRegistry::Add(types);
        // 60 by 40 pixels at density 2 give a natural size of 30 by 20, which PlacesObjects
        // expects of an image without a stated size.
        Testing::MemoryPackage("Common").Add("medal", Sprite::Create(Texture::Create({60, 40}), {.density = 2}));
        // An empty title-field leaves the label bound to Title alone. Its braces are needed
        // because an unbraced name would end at the hyphen. The doubled dollar yields a single
        // one, so the default text is "- $5".
        _game.AddLayout("Row", R"(<Row with="Image" field="Back" size="300 80" param.title="-" param.title-field="">
            <Label name="Title" field="Title ${title-field}" text="$title $$5"/>
            <Slot/>
            <Object name="Last"/>
        </Row>)");
    }

    // Null when the layout has no readable root. Addresses count up from View0 within a test, and
    // some tests name them, so the order of calls matters there.
    Ref<SceneObject> Make(std::string layout) {
        auto address = "View" + std::to_string(_count++);
        _game.AddLayout(address, std::move(layout));
        auto parent = SceneObject::Create("Parent");
        parent->GetTransform()->SetSize({750, 1624});
        auto made = _game.Package()->Load<Template>(address).Get<Template>();
        return made ? made->Instantiate(parent) : nullptr;
    }

    Testing::LogCapture _log;
    Testing::MemoryPackage _game{"Game"};
    int _count = 0;
};

TEST_F(Layouts, FillsFieldsOfEveryKind) {
    // Padding first sets all four sides, then the bottom alone: 4, 8, 4, 1. Image.enabled names
    // one of the object's two components, so the label beside it stays enabled.
    auto root = Make(R"(<Screen medals="medal none medal" padding="4 8" padding.bottom="1" cell="Row" hint="Box/Label">
        <entrances kind="slide-up" target="Box" delay=".5" beats="1 2 3"/>
        <entrances><beats value="9"/></entrances>
        <spots key="home" x="1" y="2"/>
        <spots key="away" value="3"/>
        <Object name="Box" active="no">
            <Label with="Image" Font_Size="46" text="<b>猫</b>" tint="#FF0000 50%" Image.enabled="no"/>
        </Object>
    </Screen>)");
    ASSERT_THAT(_log.Errors(), IsEmpty());
    auto screen = root->Get<Screen>();
    auto box = root->Find("Box");
    EXPECT_EQ(screen->Entrances, (std::vector<Entrance>{{Motion::SlideUp, box, 0.5, {1, 2, 3}}, {.beats = {9}}}));
    EXPECT_EQ(screen->Spots, (std::map<std::string, Vec2>{{"home", {1, 2}}, {"away", {3, 3}}}));
    EXPECT_THAT(screen->Medals, ElementsAre(testing::NotNull(), testing::IsNull(), screen->Medals[0]));
    EXPECT_EQ(screen->Padding, (Margins{4, 8, 4, 1}));
    EXPECT_EQ(screen->Cell->Name(), "Row");
    EXPECT_EQ(screen->Small, 7);
    EXPECT_FALSE(box->ActiveSelf());
    EXPECT_EQ(screen->Hint->m_fontSize, 46);
    EXPECT_EQ(screen->Hint->_text, "<b>猫</b>");
    EXPECT_EQ(screen->Hint->tint, (Color{1, 0, 0, 0.5}));
    EXPECT_TRUE(screen->Hint->Enabled());
    EXPECT_FALSE(screen->Hint->Get<Image>()->Enabled());
}

TEST_F(Layouts, BindsToTheNearestComponentThatHasTheField) {
    // One object fills three fields, and the type of each field decides whether it gets the Image,
    // the transform or the object. The last label must write Screen.Title, because the Row around
    // it is nearer and has a Title too.
    auto root = Make(R"(<Screen>
        <Image field="Back Panel Entrances[1].target">
            <Row repeat="2" name="Row$number" field="Rows Pair"><Label field="Title" text="$index"/></Row>
            <Row><Label name="Outer" field="Screen.Title"/></Row>
        </Image>
    </Screen>)");
    ASSERT_THAT(_log.Errors(), IsEmpty());
    auto screen = root->Get<Screen>();
    EXPECT_EQ(screen->Back->Owner(), root->Find("Back"));
    EXPECT_EQ(screen->Panel, screen->Back->GetTransform());
    EXPECT_EQ(screen->Entrances.at(1).target, screen->Back->Owner());
    ASSERT_EQ(screen->Rows.size(), 2u);
    EXPECT_EQ(screen->Rows[1]->Title->_text, "1");
    EXPECT_EQ(screen->Pair[1]->Name(), "Row2");
    EXPECT_EQ(screen->Title->Owner()->Name(), "Outer");
}

TEST_F(Layouts, ReusesALayoutWithParametersOverridesAndChildren) {
    // 'Back' is bound twice: within the Row layout it means the Row's own field, on the Use it
    // means one outside, that of the Screen. Both end at the same Image.
    auto root = Make(R"(<Screen>
        <Use layout="Row" field="Rows Back" title="First" title-field="Hint" width="500">
            <Set object="Title" font-size="30"><Object name="Dot"/></Set>
            <Object name="Badge"/>
        </Use>
        <Use layout="Row" field="Rows"/>
    </Screen>)");
    ASSERT_THAT(_log.Errors(), IsEmpty());
    auto screen = root->Get<Screen>();
    auto first = screen->Rows.at(0), second = screen->Rows.at(1);
    EXPECT_EQ(first->Title->_text, "First $5");
    EXPECT_EQ(first->Title->m_fontSize, 30);
    EXPECT_EQ(first->Title, screen->Hint);
    EXPECT_EQ(first->Back, screen->Back);
    EXPECT_EQ(first->GetTransform()->Size(), (Vec2{500, 80}));
    EXPECT_TRUE(first->Owner()->Find("Title/Dot"));
    EXPECT_EQ(first->Owner()->Child(1)->Name(), "Badge");
    EXPECT_EQ(second->Title->_text, "- $5");
    // Each use reads the layout anew, so the size set on the first does not carry over.
    EXPECT_EQ(second->Title->m_fontSize, 20);
    EXPECT_EQ(second->Owner()->ChildCount(), 2);
}

// Titled passes its own slot on as a child of Popup, so it lands in the image behind the title and
// the hint replaces it there. The Screen that holds the fields is added to the root by the
// outermost layout.
TEST_F(Layouts, APartAsTheRootBindsTheFieldsOfTheViewAndPassesItsSlotOn) {
    _game.AddLayout("Popup", R"(<Object><Image field="Back"><Slot/></Image></Object>)");
    _game.AddLayout("Titled", R"(<Use layout="Popup"><Label field="Title"/><Slot/></Use>)");
    auto root = Make(R"(<Use layout="Titled" with="Screen" small="3"><Label field="Hint"/></Use>)");
    ASSERT_THAT(_log.Errors(), IsEmpty());
    auto screen = root->Get<Screen>();
    EXPECT_THAT(screen->Back->Owner()->Children(), ElementsAre(screen->Title->Owner(), screen->Hint->Owner()));
    EXPECT_EQ(screen->Small, 3);
}

// Expected values are x, y, width and height. By default an object is centred: 100 by 50 within
// 750 by 1624 starts at 325, 787. Distances from two opposite sides fix the size: margins of 1 and
// 3 leave a width of 746.
TEST_F(Layouts, PlacesObjects) {
    // From the parent's lower left corner.
    std::pair<const char*, Rect> cases[] = {
        {R"(size="100 50")", {325, 787, 100, 50}},
        {R"(sprite="medal" position="10 -20")", {370, 782, 30, 20}},
        {R"(fill="parent")", {0, 0, 750, 1624}},
        {R"(margins="1 2 3 4")", {1, 4, 746, 1618}},
        {R"(top="100" fill="parent")", {0, 0, 750, 1524}},
        {R"(fill="width" margins="24" height="80" bottom="60")", {24, 60, 702, 80}},
        {R"(left="24" top="60" size="76")", {24, 1488, 76, 76}},
        {R"(right="24" bottom="60" size="76" pivot="center")", {650, 60, 76, 76}},
        {R"(left="10" right="30" height="20" y="100")", {10, 902, 710, 20}},
        {R"(anchor="top-right" size="100 50" x="-10")", {640, 1574, 100, 50}},
        {R"(anchor="0.5 0 1 0.5" left="5")", {380, 0, 370, 812}},
    };
    for (auto& [attributes, expected] : cases) {
        auto transform = Make(std::string("<Image ") + attributes + "/>")->GetTransform();
        // The local position runs from the parent's centre to the object's pivot. The rectangle's
        // minimum leads on to the lower left corner, and half the parent's size moves the origin
        // to the parent's corner.
        auto corner = transform->LocalPosition().XY() + transform->LocalRect().Min() + Vec2{375, 812};
        EXPECT_EQ(Rect::Between(corner, corner + transform->Size()), expected) << attributes;
    }
    EXPECT_THAT(_log.Errors(), IsEmpty());
}

// Every mistake sits on the third line of its layout and must give exactly one error there. The
// label after it must still be built and bound.
TEST_F(Layouts, AMistakeIsLoggedOnceWithItsLineAndTheRestStands) {
    std::pair<const char*, const char*> cases[] = {
        {R"(<Lable text="a"/>)", "there is no class 'Lable'"},
        {R"(<Label colour="white"/>)", "Label has no field 'colour'"},
        {R"(<Label tint="pink"/>)", "'pink' is no colour"},
        {R"(<Label font-size="1.5"/>)", "'1.5' is no whole number"},
        {R"(<Label text="a" text="b"/>)", "'text' is given twice"},
        {R"(<Label text="$name"/>)", "there is no parameter 'name'"},
        {R"(<Label>Hello</Label>)", "text belongs in an attribute"},
        {R"(<Label size="1 2 3"/>)", "is not 1 or 2 number"},
        {R"(<Label anchor="middle"/>)", "'middle' is no point"},
        {R"(<Label field="Titel"/>)", "no component around this object has a field 'Titel'"},
        {R"(<Label field="Back"/>)", "the field 'Back' needs a Image"},
        {R"(<Label field="Hint"/><Label field="Hint"/>)", "'Hint' is bound already"},
        {R"(<Object repeat="3" field="Pair"/>)", "the list holds only 2 items"},
        {R"(<Image sprite="Row"/>)", "there is no Sprite 'Row'"},
        {R"(<Screen small="256"/>)", "256 is out of range"},
        {R"(<Screen hint="Nobody"/>)", "there is no object 'Nobody'"},
        {R"(<Screen back="Title"/>)", "the object 'Title' has no Image"},
        {R"(<Screen hint="Label"><Label/><Label/></Screen>)", "more than one object is named 'Label'"},
        {R"(<entrances kind="spin"/>)", "'spin' is not one of FadeIn, SlideUp"},
        {R"(<Button on-click="Clsoe"/>)", "declares the operation \"Clsoe\""},
        {R"(<Use layout="Nothing"/>)", "there is no layout 'Nothing'"},
        {R"(<Use layout="Row"><Set object="Tail"/></Use>)", "has no object 'Tail'"},
    };
    for (auto& [mistake, message] : cases) {
        _log.Clear();
        auto root = Make(std::string("<Screen>\n\n") + mistake + "\n<Label field='Title' text='kept'/></Screen>");
        EXPECT_THAT(_log.Errors(), ElementsAre(testing::AllOf(HasSubstr(".xml:3: "), HasSubstr(message))));
        EXPECT_EQ(root->Get<Screen>()->Title->_text, "kept") << mistake;
    }
}

TEST_F(Layouts, AnAttributeIsBlamedOnItsOwnLineAndInItsOwnFile) {
    // Settings of the reused layout and of the use end up on one object, yet each keeps the file
    // and line it was written on.
    _game.AddLayout("Bad", "<Label text='a'\n\n   tint='pink'/>");
    Make("<Use layout='Bad'\n   wrong='1'/>");
    EXPECT_THAT(_log.Errors(), ElementsAre(HasSubstr("Bad.xml:3: "), HasSubstr("View0.xml:2: ")));
}

TEST_F(Layouts, CirclesAndBrokenXmlAreErrors) {
    // The first two lose just the circular part and still give an object; the third has no
    // readable root and gives null.
    EXPECT_TRUE(Make("<Object><Use layout='View0'/></Object>"));
    EXPECT_TRUE(Make("<Screen cell='View1'/>"));
    EXPECT_FALSE(Make("<Screen>\n<Label>\n</Screen>"));
    EXPECT_THAT(_log.Errors(),
                ElementsAre(HasSubstr("uses itself"), HasSubstr("needs itself"), HasSubstr("View2.xml:3: ")));
}

TEST_F(Layouts, LayoutsThatGrowByUsingOneAnotherAreErrors) {
    _game.AddLayout("Wide0", "<Object/>");
    // Four uses per level would make 4 to the power of 11, about four million, innermost objects.
    // The chain itself stays within the depth limit, so the object limit is what stops it.
    for (int i = 1; i < 12; ++i)
        _game.AddLayout(Format("Wide{}", i), Format("<Object><Use layout='Wide{0}'/><Use layout='Wide{0}'/>"
                                                    "<Use layout='Wide{0}'/><Use layout='Wide{0}'/></Object>",
                                                    i - 1));
    EXPECT_TRUE(Make("<Use layout='Wide11'/>"));
    EXPECT_TRUE(_log.Contains("at most 10000 objects"));

    _game.AddLayout("Deep0", "<Object/>");
    // With one use per level the objects stay few and the depth limit of 16 is exceeded instead.
    // The use that goes too deep is left out, and the root stands.
    for (int i = 1; i < 20; ++i)
        _game.AddLayout(Format("Deep{}", i), Format("<Object><Use layout='Deep{}'/></Object>", i - 1));
    EXPECT_TRUE(Make("<Use layout='Deep19'/>"));
    EXPECT_TRUE(_log.Contains("too many layouts use one another"));
}

TEST_F(Layouts, EndlessNestingRepeatsAndSizesAreErrors) {
    std::string opening, closing;
    for (int depth = 0; depth < 20'000; ++depth) opening += "<Object>", closing += "</Object>";
    EXPECT_FALSE(Make(opening + closing));
    EXPECT_TRUE(_log.Contains("nested too deeply"));
    // The outer repeat makes 10 copies, which leaves 1000 / 10 = 100 for a repeat inside it. The
    // middle object asks for 999 and is left out, so the innermost is not read.
    EXPECT_TRUE(
        Make("<Object><Object repeat='10'><Object repeat='999'><Object repeat='999'/></Object></Object></Object>"));
    EXPECT_TRUE(_log.Contains("'repeat' takes 0 to 100"));
    // 1e38 still fits a float, so a limit on values refuses it, not an overflow.
    EXPECT_TRUE(Make("<Object width='1e38'/>"));
    EXPECT_TRUE(_log.Contains("1e38 is out of range"));
}

} // namespace LayoutSamples
} // namespace Engine
