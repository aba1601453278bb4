#pragma once
#include "engine/io/Url.h"
#include "engine/io/Web.h"
#include "kits/KitsModule.h"

// The two public DNS-over-HTTPS services: where they are, and how each is asked.
namespace Orbel::Kit::HttpDns {

struct Resolver {
    std::string HostName, IpAddress;
    // Reaches it by its name rather than by its address.
    bool USE_HOST = false;
    // Names it in a "Host" header when it is reached by its address.
    bool ADD_HOST = false;
    // Only a stand-in on this machine is asked over "http".
    std::string Scheme = "https";

    WebRequest Request(const UrlParameters& query) const;
};

struct GoogleParser : Resolver {
    GoogleParser() : Resolver{"dns.google", "8.8.8.8"} {}
    WebRequest GetWebRequest(const std::string& host) const;
};

struct AliParser : Resolver {
    // With all three, queries are signed.
    std::string AccountID, AccessKeyID, AccessSecret;

    AliParser() : Resolver{"dns.alidns.com", "223.5.5.5"} {}
    WebRequest GetWebRequest(const std::string& host) const;
};

} // namespace Orbel::Kit::HttpDns
