/*
 * Checks how the settings give an environment its host and key, and how parameters become a signed
 * text. The settings are shared by the whole program, so each signing test calls Configure first.
 * Those tests hash a text written out by hand, so what they prove is the order and the joining of
 * the pairs, not the hash itself.
 */
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "foundation/Sign.h"
#include "kit/net/KestoCommonTool.h"
#include <gmock/gmock.h>

namespace Kesto::Kit::Environment {
namespace {

using namespace AOT;
using namespace KestoCommonTool;
using namespace KestoEnv;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(KestoEnv, WhatNamesNoEnvironmentIsRelease) {
    using enum EnvType;
    // Blanks and letter case do not count, and "2" is TEST because DEV is 0.
    for (auto [text, type] : {std::pair{"audit", AUDIT},
                              {" Small_Test ", SMALL_TEST},
                              {"2", TEST},
                              {"42", Release},
                              {"-1", Release},
                              {"", Release},
                              {"staging", Release}})
        EXPECT_EQ(GetEnvType(text), type) << text;
}

TEST(KestoEnv, HostsAndKeysComeFromTheSettingsFile) {
    // Nothing has been configured yet, so there is no key to give.
    EXPECT_THROW(GetSignKey(EnvType::DEV), Error);
    Testing::TempFolder folder;
    Files::Write(folder / "good.json", R"({"Key_Test": "t", "Key_Release": "r",
        "testHosts": {"Hollin": "https://{0}.example"}, "auditHosts": {"Hollin": "https://review.example"},
        "releaseHosts": {"Hollin": "http://127.0.0.1:8000"}})");
    Load(folder / "good.json");
    // The first file lacks fields; the second has a release host with plain http that is not this
    // device.
    for (auto bad : {R"({"Key_Test": "other"})", R"({"Key_Test": "t", "Key_Release": "r", "testHosts": {},
        "auditHosts": {}, "releaseHosts": {"Hollin": "http://api.example"}})"}) {
        Files::Write(folder / "bad.json", bad);
        EXPECT_THAT([&] { Load(folder / "bad.json"); }, ThrowsMessage<Error>(HasSubstr("bad.json")));
    }

    // These values still come from the good file, which shows that the two refused ones changed
    // nothing.
    EXPECT_EQ(GetServerHost(EProjectName::Hollin, EnvType::NEW_TEST), "https://new-test.example");
    EXPECT_EQ(GetServerHost(EProjectName::Hollin, EnvType::AUDIT), "https://review.example");
    EXPECT_EQ(GetServerHost(EProjectName::Hollin, EnvType::Release), "http://127.0.0.1:8000");
    // One past the last project: it has no host, and the message shows its bare number.
    EXPECT_THAT([] { GetServerHost(EProjectName(3), EnvType::DEV); },
                ThrowsMessage<Error>("没有找到3工程DEV环境的域名"));
    EXPECT_EQ(GetSignKey(EnvType::SMALL_TEST) + GetSignKey(EnvType::AUDIT) + GetSignKey(EnvType::Release), "trr");
}

TEST(Signing, HashesThePairsInDictionaryOrder) {
    Configure({.Key_Test = "key"});
    // In "id=5" the equals sign is punctuation and comes before the digit of "id2", though its
    // byte is greater. "userid" precedes "userName" because i comes before n when case is ignored.
    // Names that differ only in case run from lower to upper.
    std::pair<Net::HttpParams, const char*> cases[] = {
        {{{"roomId", 1001}, {"cardId", 12}, {"type", 2}}, "cardId=12&roomId=1001&type=2"},
        {{{"id2", 7}, {"id", 5}}, "id=5&id2=7"},
        {{{"userName", "a"}, {"userid", 5}}, "userid=5&userName=a"},
        {{{"aB", ""}, {"Ab", ""}, {"ab", ""}}, "ab=&aB=&Ab="},
    };
    for (auto& [params, sorted] : cases) {
        EXPECT_EQ(GetHttpParamSignStr(params, 1700000000, EnvType::TEST),
                  Sign::ComputeMD5(sorted + std::string("|1700000000|key")))
            << sorted;
    }
}

TEST(Signing, SignsTheRawValuesAndSendsThemEncoded) {
    Configure({.Key_Test = "key"});
    // The hash covers the sorted, raw pairs, while the text sent keeps the given order, with z
    // first, and is encoded.
    EXPECT_EQ(GetHttpGetParamStr({{"z", "a&b=#歌 +"}, {"a", 1}}, 5, EnvType::DEV),
              "z=a%26b%3d%23%e6%ad%8c%20%2b&a=1&_sign=" + Sign::ComputeMD5("a=1&z=a&b=#歌 +|5|key") + "&_time=5");
    EXPECT_EQ(GetHttpGetParamStr({}, 5, EnvType::DEV), "");
}

} // namespace
} // namespace Kesto::Kit::Environment
