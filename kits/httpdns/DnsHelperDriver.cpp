#include "kits/httpdns/DnsHelperDriver.h"
#include "engine/tasks/Frame.h"
#include "kits/httpdns/DnsHelper.h"
#include <algorithm>

namespace Orbel::Kit::HttpDns {
namespace {

constexpr double CheckSeconds = 1, TimeoutSeconds = 1;

} // namespace

void DnsHelperDriver::AddCheckHost(Held<DnsHostInfo> record) {
    if (!std::ranges::count(_checklist, record)) _checklist.push_back(std::move(record));
}

void DnsHelperDriver::Update() {
    if (Device::Network() != _reachability) return OnNetworkReachabilityChanged(Device::Network());
    if (_checklist.empty() || (_interval += frame.RealDeltaTime()) < CheckSeconds) return;
    _interval = 0;
    CheckHosts();
}

void DnsHelperDriver::CheckHosts() {
    for (auto& record : std::exchange(_checklist, {})) {
        if (record->IsValid())
            AddCheckHost(record);
        else if (record->NeedContinueParse())
            record->ParseDns(TimeoutSeconds);
    }
}

void DnsHelperDriver::OnNetworkReachabilityChanged(Reachability reachability) {
    _reachability = reachability;
    if (reachability == Reachability::NotReachable) return;
    for (auto& record : DnsHelper::Instance()->GetHostInfos()) record->Reset().ParseDns(TimeoutSeconds);
}

} // namespace Orbel::Kit::HttpDns
