#pragma once
#include "engine/core/Fields.h"
#include "engine/server/LoopbackServer.h"
#include "standins/StandInsModule.h"
#include <map>

namespace StandIns {

struct DnsRecord {
    // An IPv4 address, or for type 5 another name.
    std::string data;
    int ttl = 300;
    int type = 1;
};

struct DnsAccount {
    std::string id, accessKeyId, secret;
};

// A resolver that answers GET /resolve?name=... in JSON; an unknown name has the status 3.
class DnsResolver {
public:
    DnsResolver();

    // "http://127.0.0.1:PORT".
    std::string Address() const { return http.Address(); }

    std::map<std::string, std::vector<DnsRecord>> records;
    // With an account, only queries that are signed for it are answered.
    std::optional<DnsAccount> account;
    LoopbackServer http;

private:
    bool Admits(const UrlParameters& query) const;
    ServerReply Resolve(const UrlParameters& query) const;
};

} // namespace StandIns
