#pragma once
#include "engine/io/Url.h"
#include "engine/io/Web.h"
#include "standins/StandInsModule.h"

namespace StandIns {

class HostApp;

struct HostApiRequest {
    std::string method, path;
    UrlParameters parameters;
    WebHeaders headers;
    // Empty for the game server.
    std::string host;
    bool commonHeaders = true;
};

struct HostApiReply {
    // 0 is success. Beside the server's numbers: 3 no connection, 4 timed out, -4 no envelope, or an HTTP status.
    int number = 0;
    std::string error;
    // As JSON.
    std::string data;
    int64_t serverTimeMs = 0;
};

// The host's own way to the web, and its login. `then` runs in a later frame, and not at all once the host is gone.
class HostRequests {
public:
    // Longer than any picture, song or table that the games have the host fetch.
    static constexpr int64_t MostFileBytes = 64 << 20;

    explicit HostRequests(HostApp& host) : _host(host) {}
    ~HostRequests() { _alive.Cancel(); }

    // The host logs in again when its token has expired or is another user's, and takes a renewed one from a reply.
    const std::string& Token();

    // Signs the request, adds the host's headers and unwraps the reply.
    void Ask(HostApiRequest request, std::function<void(HostApiReply)> then);
    void Fetch(WebRequest request, std::function<void(WebResponse)> then);
    // Makes the folders. The file appears whole or not at all.
    void Download(const std::string& url, const std::string& path, std::function<void(bool done)> then);

    // By the wall clock.
    double timeoutSeconds = 30;

private:
    WebHeaders CommonHeaders(int64_t unixSeconds);

    HostApp& _host;
    std::string _token;
    int64_t _lastRequest = 0;
    CancellationSource _alive;
};

} // namespace StandIns
