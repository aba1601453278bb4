/*
 * Round-trips records through JSON text and the Json tree, then feeds the reader input that it
 * must mend, refuse or reject as malformed. Chore, Board and Settings are the sample records:
 * their FIELDS lists give the keys and their order, and the member defaults show wherever a text
 * leaves a key out. Two failures are kept apart: JsonSyntaxError for text that is not JSON,
 * JsonMismatchError for JSON that does not fit the type.
 */
#include "engine/core/Json.h"
#include "engine/core/Format.h"
#include "engine/core/Property.h"
#include <gmock/gmock.h>
#include <map>

namespace Engine {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

// The gap before 5 leaves numbers without a name, such as 6, 7 and 9, which the tests send through
// JSON as well.
ENUM(Temper, Calm, Angry = 5)

struct Chore {
    int64_t id = 0;
    std::string title = "untitled";
    Temper mood = Temper::Calm;
    std::optional<int> reward;
    FIELDS(id, title, mood, reward)
};

struct Board {
    std::vector<Chore> tasks;
    OrderedMap<Temper, int> counts;
    std::map<int, float> weights;
    std::array<int, 2> range{};
    bool open = false;
    std::string sprite;
    // Written but not read back: a text that says "there" still leaves "here".
    std::string client = "here";
    Json extra;
    FIELDS(tasks, counts, weights, range, open, (sprite, "tag"), (client, "client", FieldUse::WriteOnly), extra)
};

TEST(Json, WritesFieldsInOrderAndReadsThemBack) {
    // The id is 2^53 + 1, which a double cannot hold, so a detour through double would change it.
    // Mood 7 has no name.
    Board board{.tasks = {{9007199254740993, "唱 \"it\"\n", Temper(7)}},
                .counts = {{Temper::Angry, 1}, {Temper(9), 2}},
                .weights = {{-1, 0.1f}, {3, 2}},
                .range = {4, 5},
                .open = true,
                .sprite = "s",
                .extra = Json::Array{1, 2.5, nullptr}};
    auto text = WriteJson(board);
    // An enum is written as its number when it is a value, but by its name when it is a map key,
    // if it has one: Angry and 9 here. Floats take their shortest form and keep a decimal point,
    // so 0.1f gives 0.1 and 2 gives 2.0.
    EXPECT_EQ(text, R"({"tasks":[{"id":9007199254740993,"title":"唱 \"it\"\n","mood":7,"reward":null}],)"
                    R"("counts":{"Angry":1,"9":2},"weights":{"-1":0.1,"3":2.0},"range":[4,5],"open":true,)"
                    R"("tag":"s","client":"here","extra":[1,2.5,null]})");
    EXPECT_TRUE(ReadJson<Board>(text) == board);
    EXPECT_TRUE(ReadJson<Board>(text, JsonRules::Strict) == board);
    EXPECT_TRUE(Json::From(board).As<Board>() == board);
    EXPECT_EQ(Json::From(board).Write(), text);
}

TEST(Json, UnsignedNumbersStayExactAlsoInTheTree) {
    using Counts = std::vector<uint64_t>;
    constexpr auto text = "[18446744073709551615,7]";
    EXPECT_EQ(WriteJson(Counts{UINT64_MAX, 7}), text);
    EXPECT_EQ(Json::Parse(text).Write(), text);
    EXPECT_EQ(Json::Parse(R"([18446744073709551615,"18446744073709551614",2.0])").As<Counts>(),
              (Counts{UINT64_MAX, UINT64_MAX - 1, 2}));
    // One below the smallest uint64_t and one above the largest: neither may wrap round.
    for (auto bad : {"[-1]", "[18446744073709551616]"}) EXPECT_THROW(ReadJson<Counts>(bad), JsonMismatchError) << bad;
}

struct Settings {
    Property<bool> mute;
    Property<Temper> mood{Temper::Angry};
    FIELDS(mute, mood)
};

TEST(Json, APropertyTravelsAsItsValueAndAssigningTheRecordTellsItsSubscribers) {
    Settings settings;
    std::vector<bool> seen;
    auto listening = settings.mute.Subscribe([&](bool mute) { seen.push_back(mute); });
    // Assigning the record assigns each Property, which calls Set. Subscribe has already reported
    // false, so seen becomes false, true. The text has no mood, which therefore stays Angry.
    settings = ReadJson<Settings>(R"({"mute":{"Value":true}})");
    EXPECT_THAT(seen, testing::ElementsAre(false, true));
    EXPECT_EQ(WriteJson(settings), R"({"mute":{"Value":true},"mood":{"Value":5}})");
}

TEST(Json, AHugeObjectIsReadAndARepeatedKeyKeepsItsFirstPlace) {
    std::string text = "{";
    for (int key = 0; key < 200'000; ++key) text += Format(R"("{}":0,)", key);
    // Key 0 comes again at the end: its value becomes 1 and its place stays the first. Searching
    // from the front for each key would take some 20 billion comparisons, so reading must not rely
    // on OrderedMap's own search.
    text += R"("0":1})";
    auto members = Json::Parse(text).Members();
    EXPECT_EQ(members.size(), 200'000u);
    EXPECT_EQ(members.At(0).second, Json(1));
    auto map = ReadJson<OrderedMap<std::string, int>>(text);
    EXPECT_EQ(map.size(), 200'000u);
    EXPECT_EQ(map.At(0).second, 1);
    // Goes in before the closing brace. As an int, "007" is the same key as "7", so repeats must
    // be found after conversion: the size stays and entry 7 now holds 7.
    text.insert(text.size() - 1, R"(,"007":7)");
    auto numbers = ReadJson<OrderedMap<int, int>>(text);
    EXPECT_EQ(numbers.size(), 200'000u);
    EXPECT_EQ(numbers.At(7).second, 7);
}

TEST(Json, IndentsByTwoSpaces) {
    EXPECT_EQ(Json::Parse(R"({"a":[1.5],"b":{}})").Write(JsonStyle::Indented),
              "{\n  \"a\": [\n    1.5\n  ],\n  \"b\": {}\n}");
}

TEST(Json, ReadsLeniently) {
    // Unknown keys are skipped, case in names is ignored, null leaves the default, and numbers and
    // texts convert into each other when the value fits. The last text starts with a UTF-8 byte
    // order mark.
    std::pair<const char*, Chore> cases[] = {
        {R"({"unknown":{"id":1}})", {}},
        {R"({"ID":2,"Title":"t"})", {2, "t"}},
        {R"({"id":null,"title":null,"reward":null})", {}},
        {R"({"id":"-9223372036854775807","title":12})", {-9223372036854775807, "12"}},
        {R"({"id":1e3,"reward":2.0})", {.id = 1000, .reward = 2}},
        {R"({"mood":"angry"})", {.mood = Temper::Angry}},
        {"\xEF\xBB\xBF{\"mood\":\"6\"}", {.mood = Temper(6)}},
    };
    for (auto& [text, expected] : cases) EXPECT_TRUE(ReadJson<Chore>(text) == expected) << text;

    auto board = ReadJson<Board>(R"({"range":[1,2,3],"client":"there","open":1})");
    EXPECT_TRUE((board == Board{.range = {1, 2}, .open = true}));
    // For an optional, blank text counts as none, just like null.
    EXPECT_FALSE(ReadJson<std::optional<Chore>>(" "));
    EXPECT_FALSE(ReadJson<std::optional<Chore>>("null"));
}

TEST(Json, NamesThePathOfWhatDoesNotFit) {
    // The numbers without a fraction lie one above the largest int64_t and the largest int. Paths
    // use the JSON key, hence tag and not sprite.
    std::pair<const char*, const char*> cases[] = {
        {R"({"tasks":[{},{},{"id":"x"}]})", "tasks[2].id: expected an integer, found a text"},
        {R"({"tasks":[{"id":1.5}]})", "tasks[0].id"},
        {R"({"tasks":[{"id":9223372036854775808}]})", "tasks[0].id"},
        {R"({"tasks":[{"reward":2147483648}]})", "tasks[0].reward: 2147483648 is out of range"},
        {R"({"tasks":[{"mood":"Sad"}]})", "tasks[0].mood"},
        {R"({"weights":{"one":1}})", "weights.one"},
        {R"({"tag":{}})", "tag: expected a text"},
        {"[]", "expected an object"},
    };
    for (auto& [text, message] : cases)
        EXPECT_THAT([&] { ReadJson<Board>(text); }, ThrowsMessage<JsonMismatchError>(HasSubstr(message))) << text;
}

TEST(Json, StrictReadingRefusesWhatLenientReadingMends) {
    // Strict reading still lets an optional be absent: reward is not in this text.
    EXPECT_EQ(ReadJson<Chore>(R"({"id":1,"title":"t","mood":0})", JsonRules::Strict).id, 1);
    std::pair<const char*, const char*> cases[] = {
        {R"({"ID":1,"title":"t","mood":0})", "id: the key is missing"},
        {R"({"id":1,"id":1,"title":"t","mood":0})", "id: the key is repeated"},
        {R"({"id":"1","title":"t","mood":0})", "id: expected"},
        {R"({"id":1,"title":null,"mood":0})", "title: expected"},
    };
    for (auto& [text, message] : cases) {
        // Shows that the text is sound for lenient reading, so the failure below comes from the
        // strict rules.
        EXPECT_NO_THROW(ReadJson<Chore>(text));
        EXPECT_THAT([&] { ReadJson<Chore>(text, JsonRules::Strict); },
                    ThrowsMessage<JsonMismatchError>(HasSubstr(message)));
    }
    // The extra parentheses keep the macro from splitting its argument at the comma in the
    // template list.
    EXPECT_THROW((ReadJson<std::array<int, 2>>("[1]", JsonRules::Strict)), JsonMismatchError);
}

TEST(Json, HalfOfASurrogatePairBecomesTheReplacementCharacter) {
    // In the fourth case the first half is replaced and the second still pairs with what follows.
    // In the last, the escaped backslash makes ud83d plain text, which leaves ude00 alone.
    std::pair<const char*, const char*> cases[] = {
        {R"("ab\ud83d")", "ab\uFFFD"},           {R"("\uDE00b")", "\uFFFDb"},
        {R"("\ud83d\u0041")", "\uFFFDA"},        {R"("\ud83d\ud83d\ude00")", "\uFFFD😀"},
        {R"("\\ud83d\ude00")", "\\ud83d\uFFFD"},
    };
    for (auto [text, read] : cases) EXPECT_EQ(Json::Parse(text).AsText(), read) << text;
}

TEST(Json, MalformedTextIsASyntaxError) {
    using namespace std::string_literals;
    // These are std::string because a plain literal would end at the \0 and pass as a valid {}.
    // The id "x" would not fit either, but the syntax error after it must win. The long run of
    // brackets must end in an error, not exhaust the stack.
    for (auto text :
         {""s, "{"s, "{} x"s, "{}\0{}"s, R"({"id":"x",})"s, "1e999"s, "-"s, R"("\ud80")"s, std::string(100000, '[')}) {
        EXPECT_THROW(ReadJson<Chore>(text), JsonSyntaxError) << text.substr(0, 20);
        EXPECT_FALSE(Json::TryParse(text));
    }
    EXPECT_THAT([] { Json::Parse("{\n  \"a\": ?}"); }, ThrowsMessage<JsonSyntaxError>(HasSubstr("line 2, column 8")));
}

TEST(Json, TheTreeKeepsOrderAndCopiesDeeply) {
    auto json = Json::Parse(R"({"z":{"seq":3},"a":true,"text":"x"})");
    auto copy = json;
    // The new z comes from inside the old one, so it must be taken before that is dropped.
    // Replacing keeps z first, and Append turns an empty Json into an array.
    json.Set("z", json["z"]["seq"]).Set("list", Json().Append("i")).Remove("text");
    EXPECT_EQ(json.Write(), R"({"z":3,"a":true,"list":["i"]})");
    EXPECT_EQ(copy.AtPath("z.seq").AsText(), "3");
    // AsText gives "True" with a capital, whereas Write gives true.
    EXPECT_EQ(copy["a"].AsText(), "True");
    EXPECT_EQ(copy["z"].AsText(), R"({"seq":3})");
    EXPECT_TRUE(copy.AtPath("text.no.where").IsNull());
    // Lookup in the tree minds case, unlike lenient reading into a record.
    EXPECT_FALSE(copy.Has("Z"));
    EXPECT_THROW(copy.Append(1), JsonMismatchError);
}

} // namespace
} // namespace Engine
