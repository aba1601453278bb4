#include "kits/httpdns/DnsHelper.h"
#include "engine/core/Format.h"
#include "engine/io/Device.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/Stepping.h"
#include "standins/servers/DnsResolver.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::HttpDns {
namespace {

using namespace Testing;

constexpr auto Host = "game.example";
constexpr double Patient = 60;

std::vector<StandIns::DnsRecord> Records(std::string address, int ttl) {
    return {{"alias.example", 900, 5}, {"10.0.0.9", ttl / 2}, {address, ttl}};
}

struct DnsHelperTest : testing::Test {
    StandIns::DnsResolver google, ali;
    DnsHelper* dns = DnsHelper::Instance();
    Held<DnsHostInfo> record;

    DnsHelperTest() {
        SystemClock::Freeze();
        Point(dns->Google, google);
        Point(dns->Ali, ali);
        record = dns->UseHost(Host);
    }

    static void Point(Resolver& resolver, StandIns::DnsResolver& server) {
        resolver.Scheme = "http";
        resolver.IpAddress = Format("127.0.0.1:{}", server.http.Port());
        for (auto host : {Host, "other.example"}) server.records[host] = Records("10.0.0.1", 10);
    }
    bool BothEnd() {
        return StepUntil([&] { return record->Summaries().size() == 2; });
    }
};

TEST_F(DnsHelperTest, TheFirstAddressWinsAndBothAreSummedUp) {
    ali.records[Host] = Records("10.0.0.2", 120);
    google.http.Inject("*", {.held = true});
    EXPECT_EQ(Await(dns->Resolve(Host, Patient)), "10.0.0.2");
    ASSERT_TRUE(StepUntil([&] { return google.http.HeldCount() == 1; }));
    google.http.ReleaseHeld();
    ASSERT_TRUE(BothEnd());
    EXPECT_EQ(record->TTL(), 120);
    EXPECT_THAT(record->Summaries()[0].Description, testing::HasSubstr("10.0.0.1"));
    EXPECT_EQ(dns->Resolve(Host).Result(), "10.0.0.2");
    EXPECT_EQ(ali.http.Count(), 1);
}

TEST_F(DnsHelperTest, EachWayOfFailingIsInTheSummary) {
    auto noAddress = "answer.type -1!= 1 or answer.data = !";
    ali.http.Stop();
    record->KeepAliveTimeOut = 0;
    for (auto [reply, error] :
         {std::pair{ServerReply{R"({"Status":0,"Answer":[{"type":1,"TTL":0,"data":"10.0.0.1"}]})"}, noAddress},
          {{R"({"Status":3,"Answer":[{"type":1,"TTL":9,"data":"10.0.0.1"}]})"}, noAddress},
          {{"<html>"}, "line 1"},
          {{"", 502}, "502"}}) {
        google.http.Inject("*", {.instead = reply}, 1);
        Await(record->ParseDns(Patient).Parsed());
        EXPECT_EQ(record->Status(), HostStatus::Failed);
        EXPECT_THAT(record->Summaries().at(0).Error, testing::HasSubstr(error));
        EXPECT_NE(record->Summaries().at(1).Error, "");
    }
}

TEST_F(DnsHelperTest, SilentResolversTimeOutAfterWholeSeconds) {
    for (auto* server : {&google, &ali}) server->http.Inject("*", {.held = true});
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

TEST_F(DnsHelperTest, AResolverWithAnAccountAnswersSignedQueries) {
    google.http.Stop();
    ali.account = {"7", "id", "secret"};
    dns->Ali.AccountID = "7", dns->Ali.AccessKeyID = "id", dns->Ali.AccessSecret = "wrong";
    EXPECT_EQ(Await(dns->Resolve("other.example", Patient)), "");
    dns->Ali.AccessSecret = "secret";
    EXPECT_EQ(Await(dns->Resolve(Host, Patient)), "10.0.0.1");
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
