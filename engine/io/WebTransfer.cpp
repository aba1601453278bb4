/*
 * Carries out HTTP requests with libcurl, moved along by one thread that starts with the first
 * transfer. Start checks a request and either fails it on the spot or hands it to the pump, which
 * configures it, drives it and takes it out again before it ends. libcurl's callbacks gather
 * headers and body; Finish turns the result into a response or starts once more without resuming.
 * Abort comes from outside that thread, so the file and the abort flag change under one lock, and
 * an aborted transfer reports nothing.
 */
#include "engine/io/WebTransfer.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Device.h"
#include "engine/io/Url.h"
#include <cmath>
#include <curl/curl.h>
#include <map>
#include <openssl/ssl.h>
#include <thread>

namespace Engine::Detail {
namespace {

constexpr auto NoNetwork = "No Internet Connection";
// A connection that the server closed while it lay idle is found out only by using it, and libcurl gives a request up
// after five such tries.
constexpr long MostIdleConnections = 5;

bool Offline() { return Device::Network() == Reachability::NotReachable; }

// Not SystemClock, which tests freeze and shift.
double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

// A zero byte counts too, since c_str() would end the line there for libcurl.
bool BreaksLine(std::string_view text) { return text.contains('\r') || text.contains('\n') || text.contains('\0'); }

bool IsPacked(const WebResponse& response) {
    auto encoding = HeaderValue(response.headers, "Content-Encoding");
    return !encoding.empty() && !EqualsIgnoringCase(encoding, "identity");
}

// Empty when the connection is not encrypted.
std::string CertificateOf(CURL* connection) {
    curl_tlssessioninfo* session = nullptr;
    curl_easy_getinfo(connection, CURLINFO_TLS_SSL_PTR, &session);
    if (!session || !session->internals) return {};
    auto* certificate = SSL_get0_peer_certificate(static_cast<SSL*>(session->internals));
    // The first call only measures. The second writes the bytes and moves the pointer past them,
    // hence the separate variable.
    std::string der(std::max(0, i2d_X509(certificate, nullptr)), '\0');
    auto* end = reinterpret_cast<uint8_t*>(der.data());
    i2d_X509(certificate, &end);
    return der;
}

} // namespace

// The one thread that moves all transfers.
class WebTransfer::Pump {
public:
    static Pump& Instance() {
        static Pump pump;
        return pump;
    }

    void Add(std::shared_ptr<WebTransfer> transfer) {
        std::lock_guard lock(_mutex);
        _arrivals.push_back(std::move(transfer));
        Wake();
    }

    void Wake() { curl_multi_wakeup(_multi); }

private:
    Pump() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        _multi = curl_multi_init();
        curl_multi_setopt(_multi, CURLMOPT_MAX_TOTAL_CONNECTIONS, 128L);
        curl_multi_setopt(_multi, CURLMOPT_MAXCONNECTS, MostIdleConnections);
        _thread = std::thread([this] { Run(); });
    }

    ~Pump() {
        // The thread works on _running and drives the handle, so it has to be gone before either
        // is taken apart here.
        _stopping = true;
        Wake();
        _thread.join();
        while (!_running.empty()) Take(_running.begin()->first);
        curl_multi_cleanup(_multi);
    }

    void Run() {
        while (!_stopping) {
            Admit();
            int count = 0;
            curl_multi_perform(_multi, &count);
            DropHopeless();
            while (auto* message = curl_multi_info_read(_multi, &count)) {
                auto result = message->data.result;
                // Taken out first: Finish may start the transfer again, and Configure then frees
                // this handle.
                Take(message->easy_handle)->Finish(result);
            }
            // With transfers running it looks up every 20 ms at the latest, since DropHopeless has
            // to ask for a lost network or a stall. Idle, it sleeps until Wake is called or a
            // minute has passed.
            curl_multi_poll(_multi, nullptr, 0, _running.empty() ? 60000 : 20, nullptr);
        }
    }

    void Admit() {
        std::unique_lock lock(_mutex);
        // Swaps the list out under the lock and configures after it, so Add does not wait for
        // libcurl's work.
        auto arrivals = std::exchange(_arrivals, {});
        lock.unlock();
        for (auto& transfer : arrivals) {
            if (transfer->_aborted) continue;
            transfer->Configure();
            _running[transfer->_handle] = transfer;
            curl_multi_add_handle(_multi, transfer->_handle);
        }
    }

    void DropHopeless() {
        for (auto at = _running.begin(); at != _running.end();) {
            // Copies the entry and steps on before Take erases it; the copied pointer also keeps
            // the transfer alive.
            auto [handle, transfer] = *at++;
            if (transfer->_aborted)
                Take(handle);
            else if (Offline())
                Take(handle)->Fail(WebResult::ConnectionError, NoNetwork);
            else if (transfer->HasStalled())
                Take(handle)->Finish(CURLE_OPERATION_TIMEDOUT);
        }
    }

    // Hands the pump's share of the transfer to the caller. The handle must be in _running, and it
    // leaves libcurl's set before the transfer's destructor can free it.
    std::shared_ptr<WebTransfer> Take(CURL* handle) {
        curl_multi_remove_handle(_multi, handle);
        return std::move(_running.extract(handle).mapped());
    }

    CURLM* _multi;
    std::map<CURL*, std::shared_ptr<WebTransfer>> _running;
    std::mutex _mutex;
    std::vector<std::shared_ptr<WebTransfer>> _arrivals;
    std::atomic<bool> _stopping = false;
    std::thread _thread;
};

WebTransfer::WebTransfer(WebRequest request, std::function<void(WebResponse)> done)
    : _request(std::move(request)), _done(std::move(done)) {}

WebTransfer::~WebTransfer() {
    // The handle goes first, since it still points to the header list. Both calls accept null, as
    // after a request that Start refused.
    curl_easy_cleanup(_handle);
    curl_slist_free_all(_headers);
}

void WebTransfer::Start() {
    if (auto objection = Objection(); !objection.empty())
        Fail(WebResult::ConnectionError, objection);
    else
        Pump::Instance().Add(shared_from_this());
}

void WebTransfer::Abort() {
    // Waits for a write or delivery under way. After it, TakeBody opens no file again and Deliver
    // does not report.
    std::lock_guard lock(_fileMutex);
    _aborted = true;
    _file.reset();
    Pump::Instance().Wake();
}

std::string WebTransfer::Objection() const {
    if (auto url = Url::Parse(_request.url); !url || !url->IsWeb()) return "Malformed URL";
    // Encoding changes everything but letters, digits and "-._~": "GET /other" becomes
    // "GET%20%2Fother", differs and is refused.
    if (_request.method.empty() || Url::Encode(_request.method) != _request.method) return "Malformed method";
    if (BreaksLine(_request.contentType)) return "Malformed content type";
    for (auto& [name, value] : _request.headers)
        if (name.empty() || name.contains(':') || BreaksLine(name) || BreaksLine(value))
            return "Malformed header " + Url::Escape(name);
    return Offline() ? NoNetwork : "";
}

void WebTransfer::Configure() {
    curl_easy_cleanup(std::exchange(_handle, curl_easy_init()));
    auto set = [this](CURLoption option, auto value) { curl_easy_setopt(_handle, option, value); };
    auto url = *Url::Parse(_request.url);
    _lastArrival = Now();

    set(CURLOPT_URL, Url::Escape(Trim(_request.url)).c_str());
    set(CURLOPT_PROTOCOLS_STR, url.scheme == "https" ? "https" : "http,https");
    set(CURLOPT_FOLLOWLOCATION, long(_request.headers.empty() && _request.body.empty()));
    set(CURLOPT_MAXREDIRS, 8L);
    set(CURLOPT_SSL_VERIFYPEER, 1L);
    set(CURLOPT_SSL_VERIFYHOST, 2L);
    set(CURLOPT_PREREQDATA, this);
    set(
        CURLOPT_PREREQFUNCTION, +[](WebTransfer* self, char*, char*, int, int) {
            return self->AcceptsCertificate() ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
        });
    set(CURLOPT_NOSIGNAL, 1L);
    // Asks for the bytes as they are, which lengths and ranges count on, and unpacks what comes packed all the same.
    set(CURLOPT_ACCEPT_ENCODING, "identity");
    set(CURLOPT_TIMEOUT_MS, long(std::ceil(_request.timeoutSeconds * 1000)));
    // A proxy on another machine would take the loopback address for its own.
    if (url.IsLoopback()) set(CURLOPT_PROXY, "");

    auto& method = _request.method;
    // libcurl does not copy the body, so _request must keep it unchanged until the transfer ends.
    // The method's name is set afterwards, which lets even GET carry one.
    if (!_request.body.empty() || (method != "GET" && method != "HEAD")) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(_request.body.size()));
        set(CURLOPT_POSTFIELDS, _request.body.data());
    }
    if (method == "HEAD") set(CURLOPT_NOBODY, 1L);
    set(CURLOPT_CUSTOMREQUEST, method.c_str());
    ConfigureHeaders();

    set(CURLOPT_HEADERDATA, this);
    set(
        CURLOPT_HEADERFUNCTION, +[](char* line, size_t, size_t size, WebTransfer* self) {
            self->TakeHeader({line, size});
            return size;
        });
    set(CURLOPT_WRITEDATA, this);
    set(
        CURLOPT_WRITEFUNCTION, +[](char* bytes, size_t, size_t size, WebTransfer* self) {
            return self->TakeBody({bytes, size}) ? size : CURL_WRITEFUNC_ERROR;
        });
}

bool WebTransfer::AcceptsCertificate() {
    if (!_request.certificateHandler) return true;
    auto certificate = CertificateOf(_handle);
    return certificate.empty() || _request.certificateHandler->ValidateCertificate(certificate);
}

void WebTransfer::ConfigureHeaders() {
    curl_slist_free_all(std::exchange(_headers, nullptr));
    auto add = [this](const std::string& line) { _headers = curl_slist_append(_headers, line.c_str()); };

    // To libcurl "Name:" means that it shall not add this header itself, and "Name;" an empty value.
    add("Expect:");
    // With no type given the line has nothing after the colon, which keeps libcurl from adding its
    // own type for a form.
    if (HeaderValue(_request.headers, "Content-Type").empty()) add("Content-Type: " + _request.contentType);
    for (auto& [name, value] : _request.headers) add(value.empty() ? name + ';' : name + ": " + value);

    _offset = 0;
    if (_request.resume && Files::Exists(_request.toFile)) Guard([&] { _offset = Files::Size(_request.toFile); });
    // 1000 bytes held give "Range: bytes=1000-". A missing or empty file leaves 0 and asks for
    // everything.
    if (_offset) add(Format("Range: bytes={}-", _offset));
    curl_easy_setopt(_handle, CURLOPT_HTTPHEADER, _headers);
}

// Called for each line of every answer, a redirection's and "100 Continue" among them. A status
// line begins the response anew, so only the last answer's headers remain.
void WebTransfer::TakeHeader(std::string_view line) {
    _lastArrival = Now();
    if (line.starts_with("HTTP/")) {
        _statusLine = Trim(line);
        _headersEnded = false;
        auto words = SplitWords(line);
        _response = {.status = words.size() > 1 ? ParseInt(words[1]).value_or(0) : 0};
    } else if (auto colon = line.find(':'); colon != line.npos) {
        _response.headers[std::string(line.substr(0, colon))] = Trim(line.substr(colon + 1));
    } else if (Trim(line).empty() && _response.status / 100 == 2) {
        _headersEnded = true;
        // A success other than 206 is taken for the whole body, so the file is written from its
        // start.
        if (_response.status != 206) _offset = 0;
        auto length = ParseInt64(HeaderValue(_response.headers, "Content-Length")).value_or(0);
        _received = _offset;
        // With 1000 bytes held and a length of 500 the total is 1500. It stays 0 where the sum
        // would overflow, and for a packed body, whose length counts packed bytes while _received
        // counts unpacked ones.
        _total = length > 0 && length < INT64_MAX - _offset && !IsPacked(_response) ? _offset + length : 0;
    }
}

bool WebTransfer::StoresInFile() const { return !_request.toFile.empty() && _response.status / 100 == 2; }

bool WebTransfer::OpenFile() {
    // Appending is right only if the piece begins where the file ends: with 3 bytes held, "bytes
    // 3-" fits and "bytes 1-2/3" does not.
    bool goesOn = HeaderValue(_response.headers, "Content-Range").starts_with(Format("bytes {}-", _offset));
    if (_offset && (!goesOn || IsPacked(_response))) {
        _response.error = "The server sent another range than was asked for";
        return false;
    }
    _file.emplace(_request.toFile, _offset ? FileWriter::Mode::Append : FileWriter::Mode::Truncate);
    return true;
}

bool WebTransfer::TakeBody(std::string_view bytes) {
    _lastArrival = Now();
    _received += bytes.size();
    // An error's page may be longer than the file that was asked for.
    bool isWanted = _response.status / 100 == 2;
    if (_received > (isWanted ? _request.mostBytes : WebRequest().mostBytes)) {
        _response.error = "The answer is too long";
        return false;
    }
    if (!StoresInFile()) {
        _response.body += bytes;
        return true;
    }
    try {
        std::lock_guard lock(_fileMutex);
        // Checked under the lock, or a piece arriving after Abort would open the file again. The
        // file is opened only here, with the first piece, so an error status leaves an old file
        // alone.
        if (_aborted || (!_file && !OpenFile())) return false;
        _file->Write(bytes);
        return true;
    } catch (const FileError& error) {
        _response.error = error.what();
        _response.diskFull = error.IsDiskFull();
        return false;
    }
}

bool WebTransfer::HasStalled() const {
    // Headers and body pieces both renew _lastArrival. Configure sets it first, so waiting for a
    // connection counts as well.
    return _request.stallSeconds > 0 && Now() - _lastArrival > _request.stallSeconds;
}

void WebTransfer::Finish(int curlResult) {
    // The file is as long as the server's, or longer: only a fresh start tells whether it is the same.
    bool beyondTheEnd = curlResult == CURLE_OK && _response.status == 416;
    // A piece from the middle of a packed body cannot be unpacked.
    bool packedPiece = _response.status == 206 && IsPacked(_response);
    // Without an offset no range was asked for, and the result stands. The fresh start has resume
    // off and so an offset of 0, which keeps this from happening twice.
    if (_offset && (beyondTheEnd || packedPiece)) {
        _request.resume = false;
        _response = {};
        return Start();
    }
    // libcurl takes a connection that closes among the headers for an answer without a body.
    if (curlResult == CURLE_OK && _response.status < 300 && !_headersEnded) curlResult = CURLE_PARTIAL_FILE;
    // An empty body makes its file too.
    if (curlResult == CURLE_OK && StoresInFile() && !TakeBody({})) curlResult = CURLE_WRITE_ERROR;

    _response.timedOut = curlResult == CURLE_OPERATION_TIMEDOUT;
    if (_response.timedOut) return Fail(WebResult::ConnectionError, "Request timeout");
    if (curlResult == CURLE_WRITE_ERROR) return Fail(WebResult::DataError, _response.error);
    if (curlResult == CURLE_ABORTED_BY_CALLBACK)
        return Fail(WebResult::ConnectionError, "The server's certificate was refused");
    if (curlResult != CURLE_OK) return Fail(WebResult::ConnectionError, curl_easy_strerror(CURLcode(curlResult)));
    if (_response.status >= 300) return Fail(WebResult::ProtocolError, _statusLine);
    _response.result = WebResult::Success;
    Deliver();
}

void WebTransfer::Fail(WebResult result, std::string error) {
    _response.result = result;
    _response.error = std::move(error);
    Deliver();
}

void WebTransfer::Deliver() {
    std::lock_guard lock(_fileMutex);
    // Closes the file before the answer goes out, so that the receiver does not find it still
    // open. The flag is read under the same lock, so an Abort that has returned is not followed by
    // a report.
    _file.reset();
    if (!_aborted) _done(std::move(_response));
}

} // namespace Engine::Detail
