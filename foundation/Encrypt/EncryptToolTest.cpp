#include "foundation/Encrypt/EncryptTool.h"
#include "engine/core/Error.h"
#include "engine/testing/LogCapture.h"
#include "foundation/Sign.h"
#include <gmock/gmock.h>

namespace AOT {
namespace {

using namespace EncryptTool;

TEST(EncryptTool, TheManifestsDigestDropsLeadingZerosAndSeesOnlyAscii) {
    EXPECT_EQ(Sign::ComputeMD5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(GetMd5("abc"), "90150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(GetMd5("a歌😀"), GetMd5("a???"));
    EXPECT_EQ(GetMd5(""), "");
}

TEST(EncryptTool, ReadsBothFormsOfBase64) {
    EXPECT_EQ(GetBase64Encode("\xFB\xFF"), "+/8=");
    EXPECT_EQ(GetBase64Encode("\xFB\xFF", true), "-_8");
    EXPECT_EQ(GetBase64DecodeByteArray("-_8"), "\xFB\xFF");
    EXPECT_THROW(GetBase64DecodeByteArray("no*base64"), Error);
}

TEST(EncryptTool, WritesTheKeyInFrontOfTheCipherText) {
    // Made with `openssl enc -aes-128-ecb`.
    constexpr auto known = "MDEyMzQ1Njc4OWFiY2RlZmdMfvOOeMq9nOycElgjpjk=";
    EXPECT_EQ(GetAesEncrypt("hello", "0123456789abcdef", true), known);
    EXPECT_EQ(GetAesDecryptAuto(std::string(known) + "\r\n"), "hello");

    auto text = GetAesEncryptAuto("你好");
    EXPECT_THAT(GetBase64DecodeByteArray(text).substr(0, 16), testing::MatchesRegex("[0-9a-zA-Z]{16}"));
    EXPECT_NE(text, GetAesEncryptAuto("你好"));
    EXPECT_EQ(GetAesDecryptAuto(text), "你好");
}

TEST(EncryptTool, AFailureIsLoggedWithoutTextOrKey) {
    Testing::LogCapture log;
    auto cut = GetAesEncryptAuto("a text of more than one block").substr(0, 48);
    for (std::string damaged : {cut, std::string("c2hvcnQ="), std::string("not*base64")}) {
        EXPECT_EQ(GetAesDecryptAuto(damaged), "");
        EXPECT_FALSE(log.Contains(damaged));
    }
    EXPECT_EQ(log.Count("DecryptAESBySelf()"), 3);
    EXPECT_EQ(GetAesEncrypt("secret", "tiny-key", true), "");
    EXPECT_TRUE(log.Contains("EncryptAES()"));
    EXPECT_FALSE(log.Contains("secret") || log.Contains("tiny-key"));
}

} // namespace
} // namespace AOT
