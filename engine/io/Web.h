#pragma once
#include "engine/core/Enum.h"
#include "engine/core/OrderedMap.h"
#include "engine/tasks/Cancellation.h"

namespace Engine {

using WebHeaders = OrderedMap<std::string, std::string>;

// The value of a header, whatever the letter case of its name; empty when there is none.
std::string HeaderValue(const WebHeaders& headers, std::string_view name);

// Asked on the web's thread, before the request goes out, about the certificate that the ordinary check has accepted:
// trusted, in its time, and issued for the host. So it can only refuse.
class CertificateHandler {
public:
    virtual ~CertificateHandler() = default;
    // The server's own certificate as DER.
    virtual bool ValidateCertificate(std::string_view certificateData) = 0;
};

struct WebRequest {
    // http or https. Spaces and characters outside ASCII are escaped when it is sent.
    std::string url;
    std::string method = "GET";
    // "Host" may be among them. A line break in a name or value fails the request. A request with headers follows no
    // redirection, which could carry its token to a stranger.
    WebHeaders headers;
    // Sent with any method, GET too.
    std::string body;
    std::string contentType;
    std::shared_ptr<CertificateHandler> certificateHandler;

    // By the wall clock, 0 for none: for the whole request, and for a time in which nothing arrives.
    double timeoutSeconds = 0;
    double stallSeconds = 0;

    // A good answer's body goes into this file instead of into memory. What has arrived stays there after a failure.
    std::string toFile;
    // Asks only for what the file does not hold yet; starts again when the server cannot do that.
    bool resume = false;

    // A longer body ends the transfer, and so does one that unpacks to more. It fits any reply of a server; whoever
    // fetches a file says how long that may be.
    int64_t mostBytes = 8 << 20;

    // On the main thread, once a frame and at the end, never after the task has ended. The total is 0 while unknown;
    // both count what a resumed file held before.
    std::function<void(int64_t received, int64_t total)> onProgress;
};

// ConnectionError: no network, refused, timed out, cut short, a certificate that is not valid, a bad URL.
// ProtocolError: a status of 400 or more, a redirection not followed. DataError: the body is too long, or could not be
// stored.
ENUM(WebResult, Success, ConnectionError, ProtocolError, DataError)

struct WebResponse {
    WebResult result = WebResult::ConnectionError;
    // 0 when no answer came.
    int status = 0;
    WebHeaders headers;
    std::string body;
    // For people: "Request timeout", "HTTP/1.1 404 Not Found". It never holds the URL's query.
    std::string error;
    bool timedOut = false;
    bool diskFull = false;

    bool Ok() const { return result == WebResult::Success; }
};

// Certificates are always validated. While Device::Network() is NotReachable, every request fails.
namespace Web {

// Runs on another thread; the awaiting code resumes with the posted work of a later frame. Failures are results, not
// errors. Cancelling aborts the transfer and cancels the task inside that call, and so does the frame's shutdown.
Task<WebResponse> Send(WebRequest request, CancellationToken token = {});

// Blocks, and reports no progress: for worker threads, and for last words when no frame will follow.
WebResponse SendAndWait(WebRequest request);

} // namespace Web

} // namespace Engine
