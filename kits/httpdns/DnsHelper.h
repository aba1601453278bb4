#pragma once
#include "foundation/Common/Singleton.h"
#include "kits/httpdns/DnsHostInfo.h"
#include "kits/httpdns/Resolvers.h"

namespace Orbel::Kit::HttpDns {

// Resolves host names over HTTPS, independently of the device's own name service, and keeps them fresh while they
// are in use. Main thread only.
class DnsHelper : public Singleton<DnsHelper> {
public:
    // Lets ReplaceHost do its work.
    bool EnableHttpReplace = false;
    // With KeepMinTTL an address is valid for at least so many seconds.
    int DefaultTTL = 60;
    bool KeepMinTTL = true;
    // The KeepAliveTimeOut of a new record.
    int DefaultKeepAliveTimeOut = 300;
    GoogleParser Google;
    AliParser Ali;

    // The host's record, made on first use. This counts as a use.
    Held<DnsHostInfo> UseHost(const std::string& host);
    std::vector<Held<DnsHostInfo>> GetHostInfos() const { return _hostInfos.Values(); }

    // Its IPv4 address, at once while that is valid. Empty when no resolver gave one in time.
    Task<std::string> Resolve(std::string host, double timeout = 1, CancellationToken token = {});
    // Points a request at its host's address, and names the host in a header. The request stays as it is when there
    // is no address, and when it is https, whose certificate is checked against the name in the URL.
    Task<WebRequest> ReplaceHost(WebRequest request, CancellationToken token = {});

private:
    void OnDestroy() override;

    OrderedMap<std::string, Held<DnsHostInfo>> _hostInfos;
};

} // namespace Orbel::Kit::HttpDns
