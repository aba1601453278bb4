#include "kits/httpdns/DnsHelper.h"
#include "engine/core/Format.h"
#include "engine/io/Device.h"
#include "engine/io/SystemClock.h"
#include "engine/server/LoopbackServer.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::HttpDns {
namespace {

using namespace Testing;

constexpr auto Host = "game.example";
constexpr double Patient = 60;

std::string Reply(std::string address, int ttl) {
    return Format(R"({{"Status":0,"Question":{{"name":"x"}},"Answer":[{{"type":5,"TTL":900,"data":"alias"}},
                  {{"type":1,"TTL":{},"data":"10.0.0.9"}},{{"type":1,"TTL":{},"data":"{}"}}]}})",
                  ttl / 2, ttl, address);
}

struct DnsHelperTest : testing::Test {
    LoopbackServer google, ali;
    DnsHelper* dns = DnsHelper::Instance();
    Held<DnsHostInfo> record;

    DnsHelperTest() {
        SystemClock::Freeze();
        Point(dns->Google, google, "10.0.0.1");
        Point(dns->Ali, ali, "10.0.0.1");
        record = dns->UseHost(Host);
    }

    static void Point(Resolver& resolver, LoopbackServer& server, std::string answer) {
        resolver.Scheme = "http";
        resolver.IpAddress = Format("127.0.0.1:{}", server.Port());
        server.Serve("/resolve", Reply(answer, 10));
    }
    bool BothEnd() {
        return StepUntil([&] { return record->Summaries().size() == 2; });
    }
};

TEST_F(DnsHelperTest, TheFirstAddressWinsAndBothAreSummedUp) {
    ali.Serve("/resolve", Reply("10.0.0.2", 120));
    google.Inject("*", {.held = true});
    EXPECT_EQ(Await(dns->Resolve(Host, Patient)), "10.0.0.2");
    ASSERT_TRUE(StepUntil([&] { return google.HeldCount() == 1; }));
    google.ReleaseHeld();
    ASSERT_TRUE(BothEnd());
    EXPECT_EQ(record->TTL(), 120);
    EXPECT_EQ(record->Summaries()[0].Description, Reply("10.0.0.1", 10));
    EXPECT_EQ(dns->Resolve(Host).Result(), "10.0.0.2");
    EXPECT_EQ(ali.Count(), 1);
}

TEST_F(DnsHelperTest, EachWayOfFailingIsInTheSummary) {
    auto noAddress = "answer.type -1!= 1 or answer.data = !";
    ali.Stop();
    record->KeepAliveTimeOut = 0;
    for (auto [reply, error] : {std::pair{ServerReply{Reply("10.0.0.1", 0)}, noAddress},
                                {{R"({"Status":3,"Answer":[{"type":1,"TTL":9,"data":"10.0.0.1"}]})"}, noAddress},
                                {{"<html>"}, "line 1"},
                                {{"", 502}, "502"}}) {
        google.Inject("*", {.instead = reply}, 1);
        Await(record->ParseDns(Patient).Parsed());
        EXPECT_EQ(record->Status(), HostStatus::Failed);
        EXPECT_THAT(record->Summaries().at(0).Error, testing::HasSubstr(error));
        EXPECT_NE(record->Summaries().at(1).Error, "");
    }
}

TEST_F(DnsHelperTest, SilentResolversTimeOutAfterWholeSeconds) {
    for (auto* server : {&google, &ali}) server->Inject("*", {.held = true});
    auto address = dns->Resolve(Host, 1.5);
    frame.Step(0.9);
    EXPECT_FALSE(address.Finished());
    frame.Step(0.2);
    EXPECT_EQ(address.Result(), "");
    EXPECT_EQ(record->Summaries().at(1).Error, "parse timeout!");
}

TEST_F(DnsHelperTest, AResetBreaksTheResolutionOff) {
    auto parsed = record->ParseDns(Patient).Parsed();
    record->Reset();
    EXPECT_EQ(parsed.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(StepUntil([&] { return record->Status() != HostStatus::None; }, 0.1));
    EXPECT_TRUE(record->Summaries().empty());
}

TEST_F(DnsHelperTest, AnExpiredAddressIsRenewedOnlyWhileItIsInUse) {
    for (bool inUse : {false, true}) {
        record->ParseDns(Patient);
        ASSERT_TRUE(BothEnd());
        SystemClock::Advance(60);
        EXPECT_TRUE(record->IsValid());
        SystemClock::Advance(inUse ? 1 : 300);
        frame.Step(1);
        EXPECT_EQ(record->Status(), inUse ? HostStatus::Parsing : HostStatus::Succ);
        record = dns->UseHost("other.example");
    }
}

TEST_F(DnsHelperTest, ComingBackOnlineResolvesEverythingAgain) {
    record->ParseDns(Patient);
    ASSERT_TRUE(BothEnd());
    Device::SetNetwork(Reachability::NotReachable);
    frame.Step();
    EXPECT_TRUE(record->IsValid());
    Device::SetNetwork(Reachability::Carrier);
    frame.Step();
    EXPECT_EQ(record->Status(), HostStatus::Parsing);
}

TEST_F(DnsHelperTest, PlainRequestsGoToTheAddressWhenThatIsSwitchedOn) {
    Await(dns->Resolve(Host, Patient));
    WebRequest plain{"http://game.example:81/a?b=1"}, secure{"https://game.example/a"};
    EXPECT_EQ(Await(dns->ReplaceHost(plain)).url, plain.url);
    dns->EnableHttpReplace = true;
    EXPECT_EQ(Await(dns->ReplaceHost(secure)).url, secure.url);
    auto replaced = Await(dns->ReplaceHost(plain));
    EXPECT_EQ(replaced.url, "http://10.0.0.1:81/a?b=1");
    EXPECT_EQ(replaced.headers["Host"], "game.example:81");
}

TEST_F(DnsHelperTest, QueriesNameTheHostAndAreSignedWithAnAccount) {
    SystemClock::SetUnixMilliseconds(1234);
    GoogleParser open;
    open.ADD_HOST = true;
    EXPECT_EQ(open.GetWebRequest("a&b").url, "https://8.8.8.8/resolve?name=a%26b&random_padding=1234");
    EXPECT_EQ(open.GetWebRequest("a").headers["Host"], open.HostName);

    AliParser paid;
    paid.USE_HOST = true;
    paid.AccountID = "7", paid.AccessKeyID = "id", paid.AccessSecret = "secret";
    EXPECT_EQ(paid.GetWebRequest("a").url,
              "https://" + paid.HostName + "/resolve?name=a&type=1&uid=7&ak=id&key=" +
                  "10a45a0ca57ab57a10ea7cd0c1728a67fca74de3606056d014bb4767e37b295a&ts=1234");
}

} // namespace
} // namespace Orbel::Kit::HttpDns
