/*
 * Answers name lookups from the records map, which may be changed between requests because the
 * handler runs on the main thread. Resolve checks the name, then the signature through Admits, and
 * only then looks for records.
 */
#include "standins/servers/DnsResolver.h"
#include "engine/core/Json.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"

namespace StandIns {

DnsResolver::DnsResolver() {
    http.OnMainThread("GET", "/resolve",
                      [this](const ServerRequest& request) { return Resolve(Url::ReadQuery(request.query)); });
}

bool DnsResolver::Admits(const UrlParameters& query) const {
    if (!account) return true;
    // The order of the pieces is part of the signature: id "a", secret "b", ts "5", name "x.y" and
    // access key id "k" are hashed as "ab5x.yk".
    auto signedText =
        account->id + account->secret + query.ValueOr("ts") + query.ValueOr("name") + account->accessKeyId;
    return query.ValueOr("uid") == account->id && query.ValueOr("ak") == account->accessKeyId &&
           query.ValueOr("key") == ToHex(Hash::Sha256(signedText));
}

ServerReply DnsResolver::Resolve(const UrlParameters& query) const {
    auto name = query.ValueOr("name");
    if (name.empty()) return {"The name is missing", 400};
    if (!Admits(query)) return {"The key is wrong", 401};

    auto known = records.find(name);
    Json reply = Json::Object{{"Status", known == records.end() ? 3 : 0},
                              {"TC", false},
                              {"RD", true},
                              {"RA", true},
                              {"AD", false},
                              {"CD", false},
                              {"Question", Json::Array{Json::Object{{"name", name + '.'}, {"type", 1}}}}};
    // An unknown name gets no Answer field at all, whereas a known one with an empty list gets an
    // empty array.
    if (known != records.end()) {
        Json::Array answers;
        for (auto& [data, ttl, type] : known->second)
            answers.push_back(Json::Object{{"name", name + '.'}, {"type", type}, {"TTL", ttl}, {"data", data}});
        reply.Set("Answer", std::move(answers));
    }
    return {.body = reply.Write(), .contentType = "application/json"};
}

} // namespace StandIns
