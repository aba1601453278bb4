#pragma once
#include "engine/io/Web.h"
#include "kits/httpdns/DNSResult.h"

namespace Orbel::Kit::HttpDns {

// How one resolver did, for diagnosis.
struct ParseSummary {
    std::string Provider;
    // Milliseconds.
    int64_t Elapsed = 0;
    // Empty when it gave an address.
    std::string Error;
    // The reply as it came.
    std::string Description;
    FIELDS(Provider, Elapsed, Error, Description)
};

namespace DnsParser {

struct Outcome {
    ParseSummary summary;
    // Counts only when the summary has no error.
    DNSResultAnswer answer;
};

// Asks one resolver, for the whole seconds of the timeout at most. Every end, cancelling too, is an outcome.
Task<Outcome> ParseDnsFrom(WebRequest request, double timeout, std::string provider, CancellationToken token);

} // namespace DnsParser

} // namespace Orbel::Kit::HttpDns
