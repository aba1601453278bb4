#pragma once
#include "engine/tasks/TaskSource.h"
#include "kits/httpdns/DnsParser.h"

namespace Orbel::Kit::HttpDns {

ENUM(HostStatus, None, Parsing, Succ, Failed)

// What is known about one host name. Times are seconds, since 1970 where they are moments.
class DnsHostInfo : public Shared {
public:
    // For so long after its last use an expired address is resolved again; for ever when negative.
    int KeepAliveTimeOut = 0;
    int64_t LastUseTime = 0;

    explicit DnsHostInfo(std::string host) : _host(std::move(host)) {}

    const std::string& Host() const { return _host; }
    HostStatus Status() const { return _status; }
    // The last one found, also when it is not valid any more.
    const std::string& Address() const { return _address; }
    int TTL() const { return _ttl; }
    // Of the last resolution in which both resolvers have ended.
    const std::vector<ParseSummary>& Summaries() const { return _summaries; }

    bool IsValid() const;
    bool NeedContinueParse() const;

    // Asks both resolvers, unless that is under way or the address is valid. The first address wins.
    DnsHostInfo& ParseDns(double timeout);
    // Resumes when it is not parsing any more. Reset cancels it.
    Task<> Parsed() const;
    // Breaks a resolution off, and makes the address invalid.
    DnsHostInfo& Reset();

private:
    Task<> Resolve(double timeout, CancellationToken token);
    Task<ParseSummary> Ask(WebRequest request, double timeout, std::string provider, CancellationToken token);
    void SetResult(const DNSResultAnswer& answer);

    std::string _host, _address;
    HostStatus _status = HostStatus::None;
    int _ttl = 0;
    int64_t _ttlRecord = 0;
    std::vector<ParseSummary> _summaries;
    TaskSource<> _parsed = nullptr;
    CancellationSource _resolution;
};

} // namespace Orbel::Kit::HttpDns
