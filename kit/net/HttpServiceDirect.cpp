// The direct road: the request is signed and sent from here.
#include "engine/core/Strings.h"
#include "engine/io/Device.h"
#include "engine/io/SystemClock.h"
#include "engine/io/Web.h"
#include "foundation/Http/HttpCertificateHandler.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/mvs/BaseContext.h"
#include "kit/net/HttpResponse.h"
#include "kit/net/HttpService.h"
#include "kit/net/KestoCommonTool.h"

namespace Kesto::Kit::Net {

namespace {

// The match is exact, so a code in another letter case or with another region, such as "ZH" or
// "zh-cn", gets en-US like any other text not listed.
std::string GetHeaderLanguageStr(std::string_view language) {
    if (language == "zh") return "zh-CN";
    if (language == "zh-hk") return "zh-HK";
    if (language == "zh-tw") return "zh-TW";
    if (language == "ko") return "ko-KR";
    return "en-US";
}

// It becomes a header, and one with a line break would make every later request fail.
bool IsToken(std::string_view text) { return !text.empty() && !text.contains('\r') && !text.contains('\n'); }

// A failed connection is split by its timeout flag. Otherwise the HTTP status is itself the
// number, so a 502 gives 502, and a status of 0 is replaced by Other.
int ErrnoOfTransfer(const WebResponse& response) {
    if (response.result == WebResult::ConnectionError)
        return response.timedOut ? HttpErrno::Timeout : HttpErrno::NoNetwork;
    return response.status ? response.status : HttpErrno::Other;
}

} // namespace

// The call is taken by value, so it lives in the coroutine and can still be read after the wait,
// by the error handlers too.
Task<> HttpService::Request(Call call, Reply reply) {
    auto host = call.options.host.empty() ? HttpHost() : call.options.host;
    if (Device::Network() == Reachability::NotReachable)
        ThrowHttpRequestException(call, HttpErrno::NoNetwork, "Internat NotReachable\u200B\u200B");

    try {
        // Both are noted before the wait: the start to measure the transfer, and the asker to be
        // compared with the user id once the reply is here, since that can change while this is
        // suspended.
        int64_t start = SystemClock::Milliseconds(), asker = _userId;
        // A token from the caller replaces the service's own instead of joining it, so such a
        // request does not end with the service.
        auto token = call.token.CanBeCancelled() ? call.token : Token();
        auto response = co_await Web::Send(BuildRequest(call, host), token);
        int64_t elapsed = SystemClock::Milliseconds() - start;
        auto envelope = ReadEnvelope(call, response);
        // Whoever has signed in meanwhile must not go on with the former user's token.
        if (_userId != asker) envelope.authorizeToken.clear();
        ParseResult(call, envelope, elapsed, reply);
    } catch (const HttpRequestException&) {
        // Its number is already set. The last handler would replace it, say 1001, with Other.
        throw;
    } catch (const JsonSyntaxError& error) {
        // Text that is no JSON is a bad reply. Data that parses but does not fit the caller's type
        // raises another error, which the last handler turns into Other.
        ThrowHttpRequestException(call, HttpErrno::BadReply, error.what());
    } catch (const UnreadableErrnoError& error) {
        ThrowHttpRequestException(call, HttpErrno::BadReply, error.what());
    } catch (const std::exception& error) {
        // The user sees the message; where it was raised is for us.
        Log::Error(this, call.method, call.path, "failed:", error);
        ThrowHttpRequestException(call, HttpErrno::Other, error.what());
    }
}

std::string HttpService::GetUrl(const std::string& path, const std::string& query, const std::string& host) {
    return host + path + (query.empty() ? "" : "?" + query);
}

std::string HttpService::GetQueryString(const HttpParams& param) const {
    return Environment::KestoCommonTool::GetHttpGetParamStr(param, TimeHelper::UtcSeconds(), _envType);
}

// Refuses before anything is sent: without a token, or with a line break in a header, it raises an
// error that Request reports as Other.
WebRequest HttpService::BuildRequest(const Call& call, const std::string& host) const {
    if (_authorizeToken.empty()) throw Engine::Error("A request needs the user's token, and there is none yet");
    // The servers expect the form of a GET too, beside its query.
    auto form = GetQueryString(call.param);
    // A GET puts the same signed text into its URL and its body. It is built once, so the two
    // cannot differ in time or signature.
    WebRequest request{.url = GetUrl(call.path, call.method == "GET" ? form : "", host),
                       .method = call.method,
                       .timeoutSeconds = double(call.options.timeout)};
    Http::HttpCertificateHandler::SetCertificateHandler(request, true);
    if (!form.empty()) request.contentType = "application/x-www-form-urlencoded";
    // Moved only here, because the URL and the test for emptiness above still read it.
    request.body = std::move(form);

    request.headers = {{"authorize-token", _authorizeToken},
                       {"app-version", "3.0.0"},
                       {"cli-app-lang", GetHeaderLanguageStr(Languages::Instance()->CurLang())},
                       {"cli-os", "web"},
                       {"x-quon-date", std::to_string(TimeHelper::UtcSeconds())},
                       {"x-Debug-Userid", std::to_string(_userId)}};
    // A caller's header replaces ours whatever its letter case: "CLI-OS" first removes "cli-os",
    // so the server gets one value and not two.
    for (auto& [name, value] : call.options.header) {
        for (auto& earlier : request.headers.Keys())
            if (EqualsIgnoringCase(earlier, name)) request.headers.Remove(earlier);
        request.headers.Add(name, value);
    }
    // The transfer would refuse it too, but as a failed connection, and the user would be told to check the network.
    for (auto& [name, value] : request.headers)
        if (value.contains('\r') || value.contains('\n'))
            throw Engine::Error("The header " + name + " has a line break");
    return request;
}

// An envelope speaks for itself, whatever the HTTP status.
HttpResponse HttpService::ReadEnvelope(const Call& call, const WebResponse& response) {
    try {
        return HttpResponse::Parse(response.body);
    } catch (const JsonError&) {
        // The transfer went well, so the body is at fault and Request judges the JSON error. Thus
        // "<html>" gives BadReply with status 200, but 502 with status 502.
        if (response.Ok()) throw;
        int code = ErrnoOfTransfer(response);
        ThrowHttpRequestException(call, code, TransferErrorText ? TransferErrorText(code) : response.error);
    }
}

// The order decides what a reply changes. A success without data changes nothing, an error sets
// the clock only, and a success has renewed the token and run its command before its data is read.
void HttpService::ParseResult(const Call& call, const HttpResponse& response, int64_t elapsed, Reply reply) {
    if (!response.IsError() && response.Data.IsNull())
        ThrowHttpRequestException(call, HttpErrno::BadReply, "Response is nil");
    // Comes before the error check, so that an error reply sets the clock too.
    TimeHelper::VerifyTime(response.serverTimeMs, elapsed);
    if (response.IsError())
        ThrowHttpRequestException(call, response.errorNo, response.error, response.Data, call.param);

    // An empty token, whether missing from the reply or cleared by Request, leaves the present one
    // in use.
    if (IsToken(response.authorizeToken)) _authorizeToken = response.authorizeToken;
    SendRequestSuccessCommand(response.serverTimeMs);
    response.Data.ReadInto(*reply.type, reply.value, JsonRules::Lenient);
}

} // namespace Kesto::Kit::Net
