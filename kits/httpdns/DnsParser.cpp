#include "kits/httpdns/DnsParser.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/io/SystemClock.h"
#include "engine/tasks/Timer.h"
#include <cmath>

namespace Orbel::Kit::HttpDns::DnsParser {
namespace {

Outcome ReadReply(const WebResponse& response) {
    if (!response.Ok()) return {{.Error = response.error}};
    Outcome outcome{{.Description = response.body}};
    try {
        auto& answer = outcome.answer = ReadJson<DNSResult>(response.body).GetAddress();
        if (answer.type != DNSResultAnswer::Ipv4 || answer.data.empty())
            outcome.summary.Error = Format("answer.type {0}!= 1 or answer.data = {1}!", answer.type, answer.data);
    } catch (const JsonError& error) {
        outcome.summary.Error = error.what();
    }
    return outcome;
}

} // namespace

Task<Outcome> ParseDnsFrom(WebRequest request, double timeout, std::string provider, CancellationToken token) {
    int64_t start = SystemClock::Milliseconds();
    auto query = CancellationSource::Linked({token});
    bool timedOut = false;
    auto limit = Timer::After(
        std::trunc(timeout),
        [&timedOut, query] {
            timedOut = true;
            query.Cancel();
        },
        Clock::Real);

    auto reply = co_await Quiet(Web::Send(std::move(request), query.Token()));
    auto outcome = reply.Cancelled ? Outcome{{.Error = timedOut ? "parse timeout!" : "task has canceled!"}}
                                   : ReadReply(reply.Value);
    outcome.summary.Provider = std::move(provider);
    outcome.summary.Elapsed = SystemClock::Milliseconds() - start;
    co_return outcome;
}

} // namespace Orbel::Kit::HttpDns::DnsParser
