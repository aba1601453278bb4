#include "kits/httpdns/DnsHelper.h"
#include "engine/core/Format.h"
#include "engine/io/SystemClock.h"
#include <arpa/inet.h>

namespace Orbel::Kit::HttpDns {
namespace {

bool IsIpv4Address(const std::string& text) {
    in_addr address;
    return inet_pton(AF_INET, text.c_str(), &address) == 1;
}

} // namespace

Held<DnsHostInfo> DnsHelper::UseHost(const std::string& host) {
    auto& record = _hostInfos[host];
    if (!record) {
        record = std::make_shared<DnsHostInfo>(host);
        record->KeepAliveTimeOut = DefaultKeepAliveTimeOut;
    }
    record->LastUseTime = SystemClock::UnixSeconds();
    return record;
}

Task<std::string> DnsHelper::Resolve(std::string host, double timeout, CancellationToken token) {
    if (IsIpv4Address(host)) co_return host;
    auto record = UseHost(host);
    // A change of network resets the record: that is no cancellation of the caller's.
    co_await Quiet(Attach(record->ParseDns(timeout).Parsed(), token));
    token.ThrowIfCancelled();
    co_return record->IsValid() && IsIpv4Address(record->Address()) ? record->Address() : "";
}

Task<WebRequest> DnsHelper::ReplaceHost(WebRequest request, CancellationToken token) {
    auto url = Url::Parse(request.url);
    if (!EnableHttpReplace || !url || url->scheme != "http") co_return request;
    auto address = co_await Resolve(url->host, 1, token);
    if (address.empty()) co_return request;

    auto port = url->port ? Format(":{}", url->port) : "";
    request.url = "http://" + address + port + url->path + (url->query.empty() ? "" : "?" + url->query);
    if (HeaderValue(request.headers, "Host").empty()) request.headers["Host"] = url->host + port;
    co_return request;
}

void DnsHelper::OnDestroy() {
    for (auto& [host, record] : std::exchange(_hostInfos, {})) record->Reset();
}

} // namespace Orbel::Kit::HttpDns
