#include "kits/httpdns/Resolvers.h"
#include "engine/core/Format.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "engine/io/SystemClock.h"
#include "foundation/Http/HttpCertificateHandler.h"

namespace Orbel::Kit::HttpDns {

WebRequest Resolver::Request(const UrlParameters& query) const {
    WebRequest request{
        .url = Format("{}://{}/resolve?{}", Scheme, USE_HOST ? HostName : IpAddress, Url::WriteQuery(query)),
        .certificateHandler = std::make_shared<Http::AlwaysAcceptCertificateHandler>()};
    if (!USE_HOST && ADD_HOST) request.headers["Host"] = HostName;
    return request;
}

WebRequest GoogleParser::GetWebRequest(const std::string& host) const {
    return Request({{"name", host}, {"random_padding", std::to_string(SystemClock::UnixMilliseconds())}});
}

WebRequest AliParser::GetWebRequest(const std::string& host) const {
    auto now = std::to_string(SystemClock::UnixMilliseconds());
    UrlParameters query{{"name", host}, {"type", "1"}};
    if (!AccountID.empty() && !AccessKeyID.empty() && !AccessSecret.empty()) {
        query["uid"] = AccountID;
        query["ak"] = AccessKeyID;
        query["key"] = ToHex(Hash::Sha256(AccountID + AccessSecret + now + host + AccessKeyID));
    }
    query["ts"] = now;
    auto request = Request(query);
    request.headers["Content-Type"] = "application/json";
    return request;
}

} // namespace Orbel::Kit::HttpDns
