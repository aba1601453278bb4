#include "kits/json/JsonExtension.h"
#include "kits/json/AssemblyUtils.h"
#include <gtest/gtest.h>

namespace Orbel::Kit::JsonExtension {
namespace {

using namespace Engine;

struct Price {
    int gold = 0;
    FIELDS(gold)
};

TEST(JsonExtension, NothingIsTheEmptyTextInBothDirections) {
    EXPECT_EQ(ToJsonString(0), "");
    EXPECT_EQ(ToJsonString(false), "");
    EXPECT_EQ(ToJsonString(Price{}), "");
    EXPECT_EQ(ToJsonString(std::optional<Price>()), "");
    EXPECT_EQ(ToObject<int>(""), 0);
    EXPECT_FALSE(ToObject<std::optional<Price>>(""));
}

TEST(JsonExtension, AllElseIsOrdinaryJson) {
    EXPECT_EQ(ToJsonString(std::optional(Price{})), R"({"gold":0})");
    EXPECT_EQ(ToJsonString(OrderedMap<std::string, int>()), "{}");
    EXPECT_EQ(ToJsonString(Price{5}, true), "{\n  \"gold\": 5\n}");
    EXPECT_EQ(ToObject<int>("7"), 7);
    EXPECT_THROW(ToObject<Price>("{"), JsonSyntaxError);
}

TEST(AssemblyUtils, ListsAClassOnceForEachMatchingDeclaration) {
    struct Mark {};
    struct Frame : Mark {};
    struct Runtime : Mark {};
    struct Other {};
    TypeList module{Declare<int>(Frame(), Frame()), Declare<char>(Other()), Declare<Price>(Runtime())};
    std::vector<const TypeInfo*> found;
    for (auto& declared : OstrelSupport::AssemblyUtils::FindTypesInCurrentAssembly<Mark>(module))
        found.push_back(declared.type);
    EXPECT_EQ(found, (std::vector{&TypeOf<int>(), &TypeOf<int>(), &TypeOf<Price>()}));
}

} // namespace
} // namespace Orbel::Kit::JsonExtension
