/*
 * Tests enums, field lists, Format, TypeInfo, TypeRegistry and Held on a small family of sample
 * types. These sit in a named namespace because the expected full names, such as "Sample.Drum",
 * contain it. The two Bell classes share their simple name on purpose, and Drum has a second base
 * beside its Shared one.
 */
#include "engine/core/Format.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/TypeRegistry.h"
#include <gmock/gmock.h>

using namespace Engine;

namespace Sample {

// Covers an explicit number, a name beyond ASCII, a negative number, hexadecimal and a trailing
// comma. 开心 follows 5 and so is 6.
ENUM(Mood, Calm, Angry = 5, 开心, Below = -2, Flag = 0x10, )

struct Cat {
    int64_t id = 0;
    Mood mood = Mood::Calm;
    // The second name is the key; the text for people still says "mood".
    FIELDS(id, (mood, "temper"))
};

struct Singer : Cat {
    std::vector<float> notes;
    std::optional<bool> ready;
    OrderedMap<std::string, int> scores;
    FIELDS_OF(Cat, notes, ready, scores)
};

// Not a Shared, so it is reached only by a cast across from the Shared side of an object.
struct ILoud {
    virtual ~ILoud() = default;
};
struct Instrument : Shared {};
// Two bases give it the kind of type record that lists several; Bell has the kind with a single
// one.
struct Drum : Instrument, ILoud {};
struct Bell : Instrument {};

namespace Other {
struct Bell : Instrument {};
} // namespace Other

} // namespace Sample

using namespace Sample;

TEST(Enum, NamesGoBothWaysAndUnknownNumbersSurvive) {
    // 77 has no name: it becomes its digits, and these parse back to the same value.
    std::pair<Mood, const char*> cases[] = {
        {Mood::Calm, "Calm"}, {Mood::开心, "开心"}, {Mood::Below, "Below"}, {Mood::Flag, "Flag"}, {Mood(77), "77"}};
    for (auto [value, name] : cases) {
        EXPECT_EQ(EnumName(value), name);
        EXPECT_EQ(ParseEnum<Mood>(name), value);
    }
    EXPECT_EQ(ParseEnum<Mood>("angry"), std::nullopt);
    EXPECT_EQ(ParseEnum<Mood>("angry", Case::Ignore), Mood::Angry);
    EXPECT_EQ(EnumValues<Mood>().size(), 5u);
}

TEST(Fields, GiveEqualityAndTextWithTheBasesFields) {
    // The id does not fit 32 bits, 0.1f must not show the digits it would have as a double, and
    // "z" before "a" shows that the scores keep their order of insertion.
    Singer a{{1LL << 60, Mood::Angry}, {0.1f, 2}, {}, {{"z", 1}, {"a", 2}}}, b = a;
    EXPECT_TRUE(a == b);
    // The id belongs to Cat, so this fails if equality looks at Singer's own fields only.
    b.id = 2;
    EXPECT_FALSE(a == b);
    EXPECT_EQ(
        Format("{}", a),
        "Singer { id = 1152921504606846976, mood = Angry, notes = [0.1, 2], ready = null, scores = {z: 1, a: 2} }");
}

TEST(Format, ABrokenPatternRaisesAnErrorThatShowsIt) {
    EXPECT_EQ(Format("{1} {0:02}", 7, Mood::Angry), "Angry 07");
    EXPECT_THAT([] { Format("{0} {3}", 1); }, testing::ThrowsMessage<Error>(testing::HasSubstr("{0} {3}")));
}

TEST(TypeInfo, KnowsNamesBasesAndInterfaces) {
    auto& drum = TypeOf<Drum>();
    EXPECT_EQ(drum.Name(), "Drum");
    EXPECT_EQ(drum.FullName(), "Sample.Drum");
    EXPECT_TRUE(drum.DerivesFrom<Shared>());
    EXPECT_TRUE(drum.Create<ILoud>());
    EXPECT_FALSE(TypeOf<Bell>().DerivesFrom<ILoud>());
    EXPECT_THROW(TypeOf<Bell>().Create<ILoud>(), Error);
    // Cat is no Shared, so the check of the base already refuses it.
    EXPECT_THROW(TypeOf<Cat>().Create(), Error);
}

TEST(TypeRegistry, FindsByNameAndRefusesToGuess) {
    // Static, because the registry keeps pointers to the elements of the list.
    static const TypeList types{Declare<Drum>(std::string("low"), 3), Declare<Bell>(), Declare<Other::Bell>()};
    TypeRegistry::Add(types);
    // If the second call added the names again, the simple name "Drum" would fit two entries and
    // raise an Error below.
    TypeRegistry::Add(types);
    EXPECT_EQ(TypeRegistry::Find("Drum"), &TypeOf<Drum>());
    EXPECT_EQ(TypeRegistry::Find("Sample.Other.Bell, Sample"), &TypeOf<Other::Bell>());
    EXPECT_EQ(TypeRegistry::Find("Flute"), nullptr);
    EXPECT_THROW(TypeRegistry::Find("Bell"), Error);
    // The string that was declared first is passed over, since the search goes by type.
    EXPECT_EQ(*TypeRegistry::Declaration<int>(typeid(Drum)), 3);
    EXPECT_EQ(TypeRegistry::Declaration<int>(typeid(Bell)), nullptr);
}

TEST(Held, AnEmptyOneRaisesAnErrorThatNamesTheClass) {
    EXPECT_THAT([] { Held<Drum>()->Self(); },
                testing::ThrowsMessage<MissingReference>(testing::HasSubstr("The Drum ")));
}
