#pragma once
#include "engine/io/Url.h"
#include "engine/io/Web.h"
#include <memory>

namespace Engine {

struct ServerRequest {
    std::string method;
    // Decoded, and without the query.
    std::string path;
    // As they were sent. Url::ReadQuery reads a query and a form.
    std::string query;
    std::string body;
    WebHeaders headers;

    std::string Header(std::string_view name) const { return HeaderValue(headers, name); }
};

struct ServerReply {
    std::string body;
    int status = 200;
    std::string contentType = "application/octet-stream";
    WebHeaders headers;
};

// What goes wrong with a request. The members combine.
struct ServerFault {
    // The answer comes so much later, by the wall clock.
    double lateSeconds = 0;
    // The answer is kept back until ReleaseHeld: a late answer without a race, or a silent server.
    bool held = false;
    // The handler is asked so many times more, as if the request had been doubled on its way. The last answer counts.
    int repeats = 0;
    // The connection closes after so many bytes of the body.
    std::optional<size_t> cutAfter;
    // One byte in the middle of the body is changed.
    bool damaged = false;
    // The whole body is sent although a range was asked for.
    bool ignoresRange = false;
    // This is answered, and the handler is not asked.
    std::optional<ServerReply> instead;
};

// A real HTTP server on a free port of 127.0.0.1, for tests and stand-ins. It listens from its construction on,
// answers ranges, and gives 404 where nothing is served. A path that ends in "*" stands for all that begin so;
// of those that fit, the one added last counts. Any thread may call.
class LoopbackServer {
public:
    using Handler = std::function<ServerReply(const ServerRequest&)>;
    static constexpr int Always = -1;

    LoopbackServer();
    ~LoopbackServer();

    // "http://127.0.0.1:PORT" and the path.
    std::string Address(std::string_view path = {}) const;
    int Port() const;

    // The method "*" stands for all. The handler runs on a thread of the server; its error is answered with 500.
    void On(std::string method, std::string path, Handler handler);
    // Adds a handler that runs with the main thread's posted work, so the frame must be stepped.
    void OnMainThread(std::string method, std::string path, Handler handler);
    // Answers GET with these bytes, or with the files below a folder: ServeFolder("/cdn/", folder).
    void Serve(std::string path, std::string bytes);
    void ServeFolder(std::string prefix, std::string folder);

    // The next `times` requests for the path meet the fault: server.Inject("/a.png", {.cutAfter = 100}, 1).
    void Inject(std::string path, ServerFault fault, int times = Always);
    void ClearFaults();
    // How many answers are being kept back. Releasing lets them go; requests that come later are held again.
    int HeldCount() const;
    void ReleaseHeld();

    // Gone: what is under way is cut and connections are refused, until Start listens on the same port again.
    void Stop();
    void Start();

    // The last few thousand requests in the order of their arrival, and how many of them were for a path.
    std::vector<ServerRequest> Requests() const;
    int Count(std::string_view path = "*") const;
    void ClearRequests();

private:
    class Implementation;
    std::unique_ptr<Implementation> _implementation;
};

} // namespace Engine
