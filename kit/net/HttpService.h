#pragma once
#include "engine/core/TypeInfo.h"
#include "engine/tasks/Cancellation.h"
#include "framework/mvs/ContextItem.h"
#include "kit/net/HttpErrorCommand.h"
#include "kit/net/HttpRequestException.h"
#include "kit/net/KestoEnv.h"
#include <map>

namespace Engine {
struct WebRequest;
struct WebResponse;
} // namespace Engine

namespace Kesto::Kit::Net {

namespace KestoEnv = Environment::KestoEnv;
struct HttpResponse;

// The reply type of a request whose data is of no interest.
struct EmptyHttpRespose {
    FIELDS()
};

struct HttpOptions {
    HttpParams header = HttpParams::None();
    // A base URL in place of the environment's.
    std::string host;
    // In seconds. The host app keeps its own time, so this counts on the direct road only.
    int timeout = 8;
};

// The one way to the game servers:
//     auto tasks = co_await http->GET<TaskList>("/v3/api/zorvik/tasks", {{"page", 1}}, token);
// gives the reply's data as a record, or as Json. A request goes through the host app when IsBridge is set, and is
// otherwise signed and sent from here. On either road a failure raises HttpRequestException, or the cancellation
// HttpOperationCanceledException when an error command has dealt with it. A command's result tells a refusal from a
// lost answer: see ResultStatus::IsUnanswered.
class HttpService : public BaseService {
public:
    // The language key of the text for a failure that came without one.
    std::string EmptyErrorTip;
    // What the user reads of a failure without a text of its own, and when a direct request has got lost on its way.
    // Without it, what the transfer says.
    std::function<std::string(int errorno)> TransferErrorText;

    void OnDestroy() override { ClearErrorCommands(); }

    // Each request reads these when it begins. A direct reply may renew the token.
    const std::string& AuthorizeToken() const { return _authorizeToken; }
    void SetAuthorizeToken(std::string token) { _authorizeToken = std::move(token); }
    int64_t UserId() const { return _userId; }
    void SetUserId(int64_t userId) { _userId = userId; }
    bool IsBridge() const { return _isBridge; }
    void SetIsBridge(bool isBridge) { _isBridge = isBridge; }
    KestoEnv::EProjectName ProjectName() const { return _projectName; }
    void SetProjectName(KestoEnv::EProjectName projectName) { _projectName = projectName; }
    KestoEnv::EnvType EnvType() const { return _envType; }
    void SetEnvType(KestoEnv::EnvType envType) { _envType = envType; }
    // Whoever asks for silence takes that back again. A request that begins meanwhile runs no error command for a lost
    // answer. A refusal has its own still.
    bool IsSilent() const { return _silences > 0; }
    void SetIsSilent(bool isSilent) { _silences += isSilent ? 1 : -1; }
    // What has failed silently runs its error command after all, and is raised as HttpOperationCanceledException if
    // that has dealt with it.
    void RunErrorCommand(const HttpRequestException& failure, const HttpParams& requestParam = {});

    // A direct request without a token lasts as long as this service's context; one through the host, as the game.
    template <class T = EmptyHttpRespose>
    Task<T> GET(std::string path, HttpParams param = HttpParams::None(), CancellationToken token = {},
                HttpOptions options = {}) {
        return Send<T>({"GET", std::move(path), std::move(param), std::move(token), std::move(options)});
    }
    template <class T = EmptyHttpRespose>
    Task<T> POST(std::string path, HttpParams param = HttpParams::None(), CancellationToken token = {},
                 HttpOptions options = {}) {
        return Send<T>({"POST", std::move(path), std::move(param), std::move(token), std::move(options)});
    }
    template <class T = EmptyHttpRespose>
    Task<T> PATCH(std::string path, HttpParams param = HttpParams::None(), CancellationToken token = {},
                  HttpOptions options = {}) {
        return Send<T>({"PATCH", std::move(path), std::move(param), std::move(token), std::move(options)});
    }
    template <class T = EmptyHttpRespose>
    Task<T> DELETE(std::string path, HttpParams param = HttpParams::None(), CancellationToken token = {},
                   HttpOptions options = {}) {
        return Send<T>({"DELETE", std::move(path), std::move(param), std::move(token), std::move(options)});
    }

    // The commands are made by this service's context. A later one takes the place of an earlier one.
    template <std::derived_from<HttpSuccessCommand> C> void RegisterSuccessCommand() { _successCommand = &TypeOf<C>(); }
    template <std::derived_from<HttpErrorCommand> C> void RegisterCommonErrorCommand(std::initializer_list<int> codes) {
        for (int code : codes) _errorCommands[code] = &TypeOf<C>();
    }
    // The success command too.
    void ClearErrorCommands();

    // Raises an Error when the settings have none for the project and environment.
    std::string HttpHost() const { return KestoEnv::GetServerHost(_projectName, _envType); }
    // Host, path and, when there is one, "?" and the query, as they stand.
    static std::string GetUrl(const std::string& path, const std::string& query, const std::string& host = {});
    // The parameters signed for this moment and environment, percent-encoded; empty for none.
    std::string GetQueryString(const HttpParams& param) const;

private:
    struct Call {
        std::string method, path;
        HttpParams param;
        CancellationToken token;
        HttpOptions options;
        bool isSilent = false;
    };
    // Where the data goes, so that only Send is compiled anew for each reply type.
    struct Reply {
        const ValueType* type;
        void* value;
        // A record cannot stand for "null", as an optional or Json can.
        bool needsData;
    };

    template <class T> Task<T> Send(Call call) {
        call.isSilent = IsSilent();
        T value{};
        Reply reply{&ValueTypeOf<T>(), &value, HasFields<T> && !std::same_as<T, EmptyHttpRespose>};
        co_await (_isBridge ? RequestThroughHost(std::move(call), reply) : Request(std::move(call), reply));
        co_return std::move(value);
    }

    Task<> RequestThroughHost(Call call, Reply reply);

    Task<> Request(Call call, Reply reply);
    WebRequest BuildRequest(const Call& call, const std::string& host) const;
    HttpResponse ReadEnvelope(const Call& call, const WebResponse& response);
    void ParseResult(const Call& call, const HttpResponse& response, int64_t elapsed, Reply reply);

    [[noreturn]] void ThrowHttpRequestException(const Call& call, int code, std::string error, const Json& body = {},
                                                const HttpParams& requestParam = {});
    void SendRequestSuccessCommand(int64_t timestampMs);

    std::string _authorizeToken;
    int64_t _userId = 0;
    bool _isBridge = false;
    int _silences = 0;
    KestoEnv::EProjectName _projectName = KestoEnv::EProjectName::Tarsel;
    KestoEnv::EnvType _envType = KestoEnv::EnvType::DEV;
    std::map<int, const TypeInfo*> _errorCommands;
    const TypeInfo* _successCommand = nullptr;
};

} // namespace Kesto::Kit::Net
