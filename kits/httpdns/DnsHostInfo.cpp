#include "kits/httpdns/DnsHostInfo.h"
#include "engine/io/SystemClock.h"
#include "kits/httpdns/DnsHelper.h"
#include "kits/httpdns/DnsHelperDriver.h"

namespace Orbel::Kit::HttpDns {

bool DnsHostInfo::IsValid() const {
    return _status == HostStatus::Succ && SystemClock::UnixSeconds() - _ttlRecord <= _ttl;
}

bool DnsHostInfo::NeedContinueParse() const {
    return KeepAliveTimeOut < 0 || SystemClock::UnixSeconds() - LastUseTime < KeepAliveTimeOut;
}

DnsHostInfo& DnsHostInfo::ParseDns(double timeout) {
    if (_status == HostStatus::Parsing || IsValid()) return *this;
    _status = HostStatus::Parsing;
    _parsed = TaskSource<>();
    Forget(Resolve(timeout, _resolution.Renew()));
    return *this;
}

Task<> DnsHostInfo::Parsed() const { return _parsed.Pending() ? _parsed.Task() : CompletedTask(); }

DnsHostInfo& DnsHostInfo::Reset() {
    _status = HostStatus::None;
    _ttlRecord = 0;
    _resolution.Cancel();
    std::exchange(_parsed, nullptr).Cancel();
    return *this;
}

Task<> DnsHostInfo::Resolve(double timeout, CancellationToken token) {
    auto* settings = DnsHelper::Instance();
    auto google = Ask(settings->Google.GetWebRequest(_host), timeout, "Google", token);
    auto ali = Ask(settings->Ali.GetWebRequest(_host), timeout, "Ali", token);
    std::vector summaries{co_await google, co_await ali};
    if (token.IsCancelled()) co_return;

    _summaries = std::move(summaries);
    if (_status == HostStatus::Parsing) _status = HostStatus::Failed;
    if (auto driver = DnsHelperDriver::Instance()) driver->AddCheckHost(Self());
    std::exchange(_parsed, nullptr).Complete();
}

Task<ParseSummary> DnsHostInfo::Ask(WebRequest request, double timeout, std::string provider, CancellationToken token) {
    auto outcome = co_await DnsParser::ParseDnsFrom(std::move(request), timeout, std::move(provider), token);
    if (outcome.summary.Error.empty() && _status == HostStatus::Parsing) SetResult(outcome.answer);
    co_return outcome.summary;
}

void DnsHostInfo::SetResult(const DNSResultAnswer& answer) {
    auto* settings = DnsHelper::Instance();
    _status = HostStatus::Succ;
    _address = answer.data;
    _ttl = settings->KeepMinTTL ? std::max(settings->DefaultTTL, answer.TTL) : answer.TTL;
    _ttlRecord = SystemClock::UnixSeconds();
    std::exchange(_parsed, nullptr).Complete();
}

} // namespace Orbel::Kit::HttpDns
