/*
 * Checks the hashes, encodings, ciphers, compression, URLs, random numbers and dates against
 * published values, round trips and malformed input. The tests stand alone, but for the one of the
 * clock, which changes shared state and resets it through the frame.
 */
#include "engine/core/Error.h"
#include "engine/io/Aes.h"
#include "engine/io/Compression.h"
#include "engine/io/DateTime.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "engine/io/Random.h"
#include "engine/io/SystemClock.h"
#include "engine/io/Url.h"
#include "engine/tasks/Frame.h"
#include <gmock/gmock.h>
#include <set>

namespace Engine {
namespace {

TEST(HashTest, MatchesThePublishedValues) {
    EXPECT_EQ(ToHex(Hash::Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(ToHex(Hash::Sha256("")), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
    // A checksum can be continued: "12345", then nothing, then "6789" must equal that of
    // "123456789" in one piece.
    EXPECT_EQ(Hash::Crc32("6789", Hash::Crc32({}, Hash::Crc32("12345"))), 0xCBF43926);
}

TEST(EncodingTest, Base64GoesBothWays) {
    std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foobar", "Zm9vYmFy"}, {"\xFB\xFF", "+/8="}};
    for (auto& [bytes, text] : cases) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text + "\r\n"), bytes);
        EXPECT_EQ(FromBase64(ToBase64Url(bytes)), bytes);
    }
    EXPECT_EQ(ToBase64Url("\xFB\xFF"), "-_8");
    // In turn: six bits are too few for a byte, a letter follows the padding, a full group is
    // padded, and a character is foreign to the alphabet.
    for (auto bad : {"Z", "Zg=a", "Zm9v=", "Zm*v"}) EXPECT_EQ(FromBase64(bad), std::nullopt) << bad;
}

TEST(AesTest, EcbMatchesThePublishedValue) {
    std::string key, plain;
    for (int i = 0; i < 16; ++i) key += char(i), plain += char(i * 0x11);
    auto cipher = Aes::EncryptEcb(plain, key);
    // The plaintext fills a block, so the padding adds a second one; the published value covers
    // the first.
    EXPECT_EQ(ToHex(cipher.substr(0, 16)), "69c4e0d86a7b0430d8cdb78070b4c55a");
    EXPECT_EQ(Aes::DecryptEcb(cipher, key), plain);
    // The 31 bytes left are not whole blocks.
    EXPECT_THROW(Aes::DecryptEcb(cipher.substr(1), key), Error);
    EXPECT_THROW(Aes::EncryptEcb(plain, "short"), Error);
}

TEST(AesTest, OpeningNoticesEveryChangedByte) {
    auto key = SecureRandomBytes(32), sealed = Aes::Seal("secret", key);
    EXPECT_EQ(Aes::Open(sealed, key), "secret");
    // The loop passes through nonce, tag and ciphertext alike. The second flip restores the byte,
    // so that one byte at a time is wrong.
    for (auto& byte : sealed) {
        byte ^= 1;
        EXPECT_THROW(Aes::Open(sealed, key), Error);
        byte ^= 1;
    }
}

TEST(CompressionTest, RefusesWhatIsCutOrTooLarge) {
    // Random bytes hardly shrink and equal ones nearly vanish, so both the packed and the unpacked
    // side are larger than one piece of output.
    auto bytes = SecureRandomBytes(70000) + std::string(70000, 'a');
    for (auto wrapping : {Wrapping::Zlib, Wrapping::Gzip, Wrapping::Raw}) {
        auto packed = Deflate(bytes, wrapping);
        EXPECT_TRUE(Inflate(packed, wrapping) == bytes);
        EXPECT_THROW(Inflate(packed.substr(0, packed.size() - 2), wrapping), Error);
        // The whole is 140000 bytes, so this limit is passed midway.
        EXPECT_THROW(Inflate(packed, wrapping, 100000), Error);
    }
}

TEST(UrlTest, IsTakenApart) {
    auto url = Url::Parse("HTTPS://me@Cdn.Test:8443/a/b%20c.png?x=1/2#top").value();
    EXPECT_EQ(std::tie(url.scheme, url.host, url.port, url.query), std::tuple("https", "cdn.test", 8443, "x=1/2"));
    EXPECT_EQ(url.FileName(), "b c.png");
    EXPECT_EQ(Url::Parse("http://[::1]").value().path, "/");
    for (auto bad : {"", "a.png", "/a?u=http://b", "http://", "http://a:x/", "http://a:70000"})
        EXPECT_FALSE(Url::Parse(bad)) << bad;
}

TEST(UrlTest, QueriesKeepEveryCharacter) {
    UrlParameters parameters{{"b", "x y&=+%歌"}, {"a", ""}};
    // A space becomes %20 and a plus %2b, so the two stay distinct. The last character is three
    // bytes in UTF-8.
    EXPECT_EQ(Url::WriteQuery(parameters, Url::Hex::Lower), "b=x%20y%26%3d%2b%25%e6%ad%8c&a=");
    EXPECT_EQ(Url::ReadQuery(Url::WriteQuery(parameters)), parameters);
    // Neither "%zz" nor the short "%4" is an escape, so both stay as they are.
    EXPECT_EQ(Url::Decode("100%zz%4"), "100%zz%4");
}

TEST(RandomTest, ASeedFixesTheSequenceAndRangesAreHalfOpen) {
    EXPECT_EQ(Random(0).Next(), 0xE220A8397B1DCDAF);
    Random random(1);
    std::set<int> seen;
    for (int i = 0; i < 200; ++i) seen.insert(random.Range(-1, 2));
    EXPECT_THAT(seen, testing::ElementsAre(-1, 0, 1));
    EXPECT_EQ(random.Range(5, 5), 5);
    // The width of this range does not fit an int, so computing it in one would overflow.
    EXPECT_LT(random.Range(INT_MIN, INT_MAX), INT_MAX);
    EXPECT_THAT(NewUuid(),
                testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
}

TEST(DateTimeTest, ConvertsFormatsAndParses) {
    // In UTC this is 23:59:59.007 on 28 February; eight hours more lead into the leap day, a
    // Thursday.
    auto time = DateTime::Utc(1709164799007, 8 * 3600);
    EXPECT_EQ(time.Text("yyyy-MM-dd HH:mm:ss.fff, M月d日"), "2024-02-29 07:59:59.007, 2月29日");
    EXPECT_EQ(time.UnixMilliseconds(8 * 3600), 1709164799007);
    EXPECT_EQ(time.DayOfWeek(), 4);
    EXPECT_EQ(time.AddDays(1).Midnight(), DateTime::Parse("2024/3/1"));
    // Half a second before 1970 must round down to the earlier second, not towards zero.
    EXPECT_EQ(DateTime::Utc(-500), DateTime::Parse("1969-12-31T23:59:59.5"));
    EXPECT_EQ(DateTime::Utc(INT64_MAX).year, 9999);
    for (auto bad : {"", "2023-02-29", "2024-13-01", "2024-01-01 24:00", "2024-01-01x"})
        EXPECT_FALSE(DateTime::Parse(bad)) << bad;
}

TEST(SystemClockTest, TestsSetItUntilTheReset) {
    SystemClock::Freeze();
    auto before = SystemClock::Milliseconds();
    SystemClock::SetUnixMilliseconds(1000);
    SystemClock::SetZoneOffsetSeconds(3600);
    SystemClock::Advance(2.5);
    // Setting the calendar time leaves this count alone; Advance moves both. So 1000 ms become
    // 3500, shown an hour later in the zone.
    EXPECT_EQ(SystemClock::Milliseconds() - before, 2500);
    EXPECT_EQ(DateTime::Now().Text("HH:mm:ss.fff"), "01:00:03.500");
    frame.Shutdown();
    EXPECT_GT(DateTime::Now().year, 2000);
}

} // namespace
} // namespace Engine
