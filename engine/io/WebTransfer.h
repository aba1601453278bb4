#pragma once
#include "engine/io/Files.h"
#include "engine/io/Web.h"
#include <atomic>
#include <mutex>

struct curl_slist;

namespace Engine::Detail {

// One request on its way. Start, Abort and the progress are for any thread; the rest runs on the web's thread.
class WebTransfer : public std::enable_shared_from_this<WebTransfer> {
public:
    // `done` is called once, on any thread, unless the transfer is aborted first.
    WebTransfer(WebRequest request, std::function<void(WebResponse)> done);
    ~WebTransfer();

    void Start();
    // No file is touched after this call.
    void Abort();
    int64_t Received() const { return _received; }
    int64_t Total() const { return _total; }

private:
    class Pump;

    std::string Objection() const;
    void Configure();
    void ConfigureHeaders();
    bool AcceptsCertificate();
    void TakeHeader(std::string_view line);
    bool TakeBody(std::string_view bytes);
    bool OpenFile();
    bool StoresInFile() const;
    bool HasStalled() const;
    void Finish(int curlResult);
    void Fail(WebResult result, std::string error);
    void Deliver();

    WebRequest _request;
    std::function<void(WebResponse)> _done;
    WebResponse _response;
    std::string _statusLine;
    bool _headersEnded = false;
    void* _handle = nullptr;
    curl_slist* _headers = nullptr;
    int64_t _offset = 0;
    double _lastArrival = 0;
    std::atomic<int64_t> _received = 0, _total = 0;
    std::atomic<bool> _aborted = false;
    std::mutex _fileMutex;
    std::optional<FileWriter> _file;
};

} // namespace Engine::Detail
