#pragma once
#include "engine/io/Device.h"
#include "foundation/Common/MonoSingleton.h"
#include "kits/httpdns/DnsHostInfo.h"

namespace Orbel::Kit::HttpDns {

// Once a second resolves the records again that have expired or failed, and all of them when the network changes.
class DnsHelperDriver : public MonoSingleton<DnsHelperDriver> {
public:
    void AddCheckHost(Held<DnsHostInfo> record);

private:
    void Update() override;
    void CheckHosts();
    void OnNetworkReachabilityChanged(Reachability reachability);

    Reachability _reachability = Device::Network();
    double _interval = 0;
    std::vector<Held<DnsHostInfo>> _checklist;
};

} // namespace Orbel::Kit::HttpDns
