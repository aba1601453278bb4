/*
 * Runs an HTTP server on the loopback address that answers from registered handlers and can spoil
 * its answers on demand. On httplib's threads a request passes through Disguise and ReadRequest to
 * Answer, which records it, picks route and fault under the mutex, runs the handler outside it,
 * and then cuts, damages, delays and writes the reply. Start and Stop may alternate: the port
 * stays reserved between them, and routes, faults and recorded requests stay too. The same mutex
 * guards those lists and the counters of held answers.
 */
#include "engine/server/LoopbackServer.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/tasks/MainThread.h"
#include <deque>
#include <future>
#include <httplib.h>
#include <thread>

namespace Engine {
namespace {

constexpr size_t RememberedRequests = 4000;
// Where the real method waits while httplib is told another.
constexpr auto MethodHeader = "X-Loopback-Method";

bool Fits(std::string_view pattern, std::string_view text) {
    return pattern.ends_with('*') ? text.starts_with(pattern.substr(0, pattern.size() - 1)) : text == pattern;
}

// With a fixed pool, a few held answers would hold up all others; a new thread for each is slow under the sanitizers.
class GrowingPool : public httplib::TaskQueue {
public:
    void enqueue(std::function<void()> connection) override {
        std::lock_guard lock(_mutex);
        _waiting.push_back(std::move(connection));
        // Waiting connections count as well as busy threads, since an idle thread may be promised
        // already. With three threads, two of them busy, the first new connection goes to the idle
        // one (1 + 2 is not above 3) and a second one gets a new thread.
        if (_waiting.size() + _busy > _threads.size()) _threads.emplace_back([this] { Work(); });
        _changed.notify_one();
    }

    void shutdown() override {
        {
            std::lock_guard lock(_mutex);
            _ending = true;
        }
        _changed.notify_all();
        // Joins the threads. The lock must be released by now, because they need it to finish.
        _threads.clear();
    }

private:
    void Work() {
        std::unique_lock lock(_mutex);
        while (true) {
            _changed.wait(lock, [this] { return _ending || !_waiting.empty(); });
            // Empty here means that the pool is ending; connections still queued at shutdown are
            // served first.
            if (_waiting.empty()) return;
            auto connection = std::move(_waiting.front());
            _waiting.pop_front();
            ++_busy;
            lock.unlock();
            // Run without the lock, so that a held answer blocks neither the queue nor the other
            // threads.
            Guard(connection);
            lock.lock();
            --_busy;
        }
    }

    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<std::function<void()>> _waiting;
    size_t _busy = 0;
    bool _ending = false;
    // Declared last and so destroyed first: the threads are joined while the mutex and the queue
    // still exist.
    std::vector<std::jthread> _threads;
};

// Two sockets can be bound to one port only if both have this option: here the reserving one and
// the listening one.
void SharePort(int socket) {
    int yes = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEPORT, &yes, sizeof yes);
}

// A socket that never listens, and keeps other programs off the port while the server is gone.
class ReservedPort {
public:
    ReservedPort() {
        // The port is left at 0, which lets the system pick a free one; getsockname then tells
        // which.
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        auto* generic = reinterpret_cast<sockaddr*>(&address);
        if (bind(_socket, generic, size) != 0 || getsockname(_socket, generic, &size) != 0) {
            // No destructor runs after a throwing constructor, so the socket is closed here.
            close(_socket);
            throw Error("There is no free port on the loopback address");
        }
        // Set after bind, so the number is obtained without an offer to share it, and the listener
        // can join later.
        SharePort(_socket);
        _number = ntohs(address.sin_port);
    }
    ReservedPort(const ReservedPort&) = delete;
    ~ReservedPort() { close(_socket); }

    int Number() const { return _number; }

private:
    int _socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    int _number = 0;
};

// httplib reads no body for GET and cuts ranges out of any answer, so it is told that all is a POST without a range.
httplib::Server::HandlerResponse Disguise(const httplib::Request& incoming, httplib::Response&) {
    auto& request = const_cast<httplib::Request&>(incoming);
    // Headers may repeat, so one of this name sent by the client would stand beside the real
    // method.
    request.headers.erase(MethodHeader);
    request.set_header(MethodHeader, std::exchange(request.method, "POST"));
    // A request with neither header has no body; the 0 tells httplib not to wait for one.
    if (!request.has_header("Content-Length") && !request.has_header("Transfer-Encoding"))
        request.set_header("Content-Length", "0");
    request.ranges.clear();
    // Lets httplib go on to the one Post handler set in Start.
    return httplib::Server::HandlerResponse::Unhandled;
}

ServerRequest ReadRequest(const httplib::Request& incoming, const httplib::ContentReader& read) {
    ServerRequest request{.method = incoming.get_header_value(MethodHeader), .path = incoming.path};
    // The query is taken from the raw target: "/a?x=1" gives "x=1".
    if (auto mark = incoming.target.find('?'); mark != std::string::npos)
        request.query = incoming.target.substr(mark + 1);
    // Leaves out the entries httplib adds about the connection and the one Disguise added. Of a
    // repeated header the last value stays.
    for (auto& [name, value] : incoming.headers)
        if (name != MethodHeader && !name.starts_with("REMOTE_") && !name.starts_with("LOCAL_"))
            request.headers[name] = value;
    // The body of a multipart form is not read and stays empty.
    if (!incoming.is_multipart_form_data())
        read([&](const char* bytes, size_t size) { return request.body.append(bytes, size), true; });
    // httplib looks at the method again when it writes the answer: for HEAD it sends no body.
    const_cast<httplib::Request&>(incoming).method = request.method;
    return request;
}

// Applies a Range header to a complete answer. Of 1000 bytes, "bytes=900-2000" gives the last 100
// with status 206; "bytes=900-" gives the same, since the end then stays at its maximum. A header
// that is absent or does not parse leaves the answer whole.
void CutToRange(ServerReply& reply, const std::string& range) {
    size_t size = reply.body.size(), first = 0, last = SIZE_MAX;
    if (reply.status != 200 || std::sscanf(range.c_str(), "bytes=%zu-%zu", &first, &last) < 1) return;
    // The scan would read the "-5" of "bytes=-5" as a huge start, so that form is sorted out by
    // its text and gets the whole body, as does a reversed range.
    if (range.starts_with("bytes=-") || last < first) return;
    // Also true for any start in an empty body, so size - 1 below cannot wrap.
    if (first >= size) {
        reply = {.status = 416, .headers = {{"Content-Range", Format("bytes */{}", size)}}};
        return;
    }
    last = std::min(last, size - 1);
    reply.status = 206;
    reply.headers["Content-Range"] = Format("bytes {}-{}/{}", first, last, size);
    reply.body = reply.body.substr(first, last - first + 1);
}

void WriteReply(ServerReply reply, std::optional<size_t> cutAfter, httplib::Response& response) {
    response.status = reply.status;
    for (auto& [name, value] : reply.headers) response.set_header(name, value);
    // A limit at or past the end cuts nothing. An empty body with a limit still goes on to the
    // broken answer.
    if (!cutAfter || (!reply.body.empty() && *cutAfter >= reply.body.size())) {
        // Sets the content type only; the body is then moved in without a copy.
        response.set_content("", reply.contentType);
        response.body = std::move(reply.body);
        return;
    }
    auto sendPart = [part = reply.body.substr(0, *cutAfter)](size_t, size_t, httplib::DataSink& sink) {
        sink.write(part.data(), part.size());
        // False makes httplib drop the connection. With 1000 bytes and a limit of 300 the client
        // is promised 1000 and gets 300.
        return false;
    };
    // At least 1 is promised, so that even an empty answer arrives broken.
    response.set_content_provider(std::max<size_t>(reply.body.size(), 1), reply.contentType, sendPart);
}

// An exception from the handler becomes a 500 with its message as the body, and does not reach
// httplib.
ServerReply Ask(const LoopbackServer::Handler& handler, const ServerRequest& request) {
    try {
        return handler(request);
    } catch (...) {
        LogCurrentError();
        return {.body = ErrorMessage(std::current_exception()), .status = 500};
    }
}

} // namespace

class LoopbackServer::Implementation {
public:
    struct Route {
        std::string method, path;
        // Shared, so that a request already under way keeps its handler when the route is
        // replaced.
        std::shared_ptr<Handler> handler;
        bool onMainThread = false;
    };
    struct Injected {
        std::string path;
        ServerFault fault;
        // 0 is used up; a negative number never runs out.
        int times;
    };

    const ReservedPort port;
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<Route> routes;
    std::vector<Injected> faults;
    std::deque<ServerRequest> requests;
    int held = 0, releases = 0;

    void Start() {
        std::lock_guard lock(_switching);
        if (_server) return;
        _stopping = false;
        auto server = std::make_unique<httplib::Server>();
        int listener = -1;
        server->new_task_queue = [] { return new GrowingPool; };
        // One request for each connection, so none stays open idle on a thread.
        server->set_keep_alive_max_count(1).set_tcp_nodelay(true).set_pre_routing_handler(Disguise);
        server->set_keep_alive_timeout(30).set_read_timeout(30).set_write_timeout(30);
        server->set_socket_options([&](int socket) { SharePort(listener = socket); });
        // Matches every path, line breaks included, which a plain dot would not. Taking the reader
        // leaves the body for ReadRequest to fetch.
        server->Post(R"([\s\S]*)", [this](auto& request, auto& response, const httplib::ContentReader& read) {
            Answer(ReadRequest(request, read), response);
        });
        if (!server->bind_to_port("127.0.0.1", port.Number()))
            throw Error(Format("Cannot listen on port {}", port.Number()));
        // httplib lets five connections wait, and the sixth would be tried again only after a second.
        listen(listener, SOMAXCONN);

        // Stored only after binding has worked, so a failed Start leaves the server stopped, and
        // before the thread that uses it begins.
        _server = std::move(server);
        // Start then waits until httplib runs: a stop has no effect before that, and the join in
        // Stop would not return.
        _listening = std::thread([this] { _server->listen_after_bind(); });
        while (!_server->is_running()) std::this_thread::yield();
    }

    void Stop() {
        std::lock_guard switching(_switching);
        if (!_server) return;
        {
            std::lock_guard lock(mutex);
            // Set under the mutex although it is atomic: otherwise an answer in Linger could test
            // it just before the change, fall asleep after the notification and hold up the join
            // below.
            _stopping = true;
        }
        changed.notify_all();
        _server->stop();
        _listening.join();
        _server.reset();
    }

    void Add(Route route) {
        std::lock_guard lock(mutex);
        std::erase_if(routes, [&](Route& old) { return old.method == route.method && old.path == route.path; });
        routes.insert(routes.begin(), std::move(route));
    }

private:
    void Answer(const ServerRequest& request, httplib::Response& response) {
        auto [route, fault] = Receive(request);
        // Extra runs count only for their effects in the handler; their replies are dropped.
        for (int copy = 0; copy < fault.repeats; ++copy) Handle(route, request);
        auto reply = fault.instead ? *fault.instead : Handle(route, request);
        if (!fault.ignoresRange && !fault.instead) CutToRange(reply, request.Header("Range"));
        // Comes after the range cut, so the damaged byte is one that is sent. The length stays,
        // and a XOR with a value other than zero always alters the byte.
        if (fault.damaged && !reply.body.empty()) reply.body[reply.body.size() / 2] ^= 0x55;
        Linger(fault);
        // An answer caught by Stop is broken off without any of its body, whatever the fault says.
        WriteReply(std::move(reply), _stopping ? 0 : fault.cutAfter, response);
    }

    std::pair<Route, ServerFault> Receive(const ServerRequest& request) {
        std::lock_guard lock(mutex);
        // Recorded before it is handled, so a request whose answer is held can be seen already.
        requests.push_back(request);
        if (requests.size() > RememberedRequests) requests.pop_front();

        auto route = std::ranges::find_if(
            routes, [&](Route& one) { return Fits(one.method, request.method) && Fits(one.path, request.path); });
        auto injected =
            std::ranges::find_if(faults, [&](auto& one) { return one.times && Fits(one.path, request.path); });
        if (injected != faults.end() && injected->times > 0) --injected->times;
        // Copies, so that the handler runs without the lock. Without a fitting route the handler
        // is null, which Handle turns into a 404.
        return {route == routes.end() ? Route() : *route, injected == faults.end() ? ServerFault() : injected->fault};
    }

    ServerReply Handle(const Route& route, const ServerRequest& request) {
        if (!route.handler) return {.status = 404};
        if (!route.onMainThread) return Ask(*route.handler, request);

        std::promise<ServerReply> promise;
        auto reply = promise.get_future();
        // The job gets its own copy of the request, since the waiting thread may give up first.
        // The weak pointer makes it do nothing once the handler is gone.
        MainThread::Post([promise = std::move(promise), handler = std::weak_ptr(route.handler), request]() mutable {
            if (auto alive = handler.lock()) promise.set_value(Ask(*alive, request));
        });
        try {
            // Looks at _stopping every 5 ms. If Stop is called on the main thread, the posted job
            // cannot run while Stop joins, so waiting for it alone would never end.
            while (!_stopping)
                if (reply.wait_for(std::chrono::milliseconds(5)) == std::future_status::ready) return reply.get();
        } catch (const std::future_error&) {
            // The frame was shut down before it got to the request.
        }
        return {.status = 503};
    }

    void Linger(const ServerFault& fault) {
        std::unique_lock lock(mutex);
        // Only Stop ends the delay early; ReleaseHeld wakes it, but the condition is still false.
        if (fault.lateSeconds > 0)
            changed.wait_for(lock, std::chrono::duration<double>(fault.lateSeconds), [&] { return _stopping.load(); });
        if (!fault.held) return;
        ++held;
        // Remembers the round it began in, so it waits for the next release, not an earlier one.
        int round = releases;
        changed.wait(lock, [&] { return _stopping || releases != round; });
        // ReleaseHeld has already set the count to 0 for those it lets go; only an answer woken by
        // Stop takes itself off.
        if (releases == round) --held;
    }

    // Separate from the other mutex, which answers still need while Stop waits for them.
    std::mutex _switching;
    std::unique_ptr<httplib::Server> _server;
    std::thread _listening;
    // Atomic because Handle and Answer read it without the mutex.
    std::atomic<bool> _stopping = false;
};

LoopbackServer::LoopbackServer() : _implementation(std::make_unique<Implementation>()) { Start(); }

LoopbackServer::~LoopbackServer() { Stop(); }

std::string LoopbackServer::Address(std::string_view path) const {
    return Format("http://127.0.0.1:{}{}", Port(), path);
}

int LoopbackServer::Port() const { return _implementation->port.Number(); }

void LoopbackServer::On(std::string method, std::string path, Handler handler) {
    _implementation->Add({std::move(method), std::move(path), std::make_shared<Handler>(std::move(handler))});
}

void LoopbackServer::OnMainThread(std::string method, std::string path, Handler handler) {
    _implementation->Add({std::move(method), std::move(path), std::make_shared<Handler>(std::move(handler)), true});
}

void LoopbackServer::Serve(std::string path, std::string bytes) {
    On("GET", std::move(path), [bytes = std::move(bytes)](const ServerRequest&) { return ServerReply{bytes}; });
}

void LoopbackServer::ServeFolder(std::string prefix, std::string folder) {
    // With the slash, "/files" serves "/files/a.txt" as "a.txt" but does not catch "/filesystem".
    if (!prefix.ends_with('/')) prefix += '/';
    On("GET", prefix + '*', [skip = prefix.size(), folder = std::move(folder)](const ServerRequest& request) {
        auto name = request.path.substr(skip);
        // Read anew for each request, so changed files show at once. A name that leads out of the
        // folder gets the same 404 as an absent file.
        auto bytes = Paths::StaysInside(name) ? Files::TryRead(Paths::Join(folder, name)) : std::nullopt;
        return bytes ? ServerReply{std::move(*bytes)} : ServerReply{.status = 404};
    });
}

void LoopbackServer::Inject(std::string path, ServerFault fault, int times) {
    std::lock_guard lock(_implementation->mutex);
    auto& faults = _implementation->faults;
    // At the front, so the newest fitting fault applies first, and older ones once it is used up.
    faults.insert(faults.begin(), {std::move(path), std::move(fault), times});
}

void LoopbackServer::ClearFaults() {
    std::lock_guard lock(_implementation->mutex);
    _implementation->faults.clear();
}

int LoopbackServer::HeldCount() const {
    std::lock_guard lock(_implementation->mutex);
    return _implementation->held;
}

void LoopbackServer::ReleaseHeld() {
    std::lock_guard lock(_implementation->mutex);
    ++_implementation->releases;
    _implementation->held = 0;
    _implementation->changed.notify_all();
}

void LoopbackServer::Stop() { _implementation->Stop(); }

void LoopbackServer::Start() { _implementation->Start(); }

std::vector<ServerRequest> LoopbackServer::Requests() const {
    std::lock_guard lock(_implementation->mutex);
    // A copy, which the caller can read while further requests arrive.
    return {_implementation->requests.begin(), _implementation->requests.end()};
}

void LoopbackServer::ClearRequests() {
    std::lock_guard lock(_implementation->mutex);
    _implementation->requests.clear();
}

int LoopbackServer::Count(std::string_view path) const {
    std::lock_guard lock(_implementation->mutex);
    // Counts among the remembered requests only: at most the last 4000, and none from before
    // ClearRequests.
    return std::ranges::count_if(_implementation->requests, [&](auto& request) { return Fits(path, request.path); });
}

} // namespace Engine
