#include "GameLauncher/Command/RequestCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/GameScope.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"

namespace GameLauncher {

Failed ReportFailure(const std::exception& error, RequestManners manners, const std::string& name) {
    auto* refusal = dynamic_cast<const HttpRequestException*>(&error);
    if (!refusal) {
        Log::Exception(error);
        return Failure(-1, error.what());
    }
    if (manners.log) Log::Error(Format("{} 失败: {}, err: {}", name, refusal->Errno(), refusal->Error()));
    if (manners.toast && refusal->Errno() != manners.untoasted)
        ShowToast(IsUnreadable(error) ? CommonLanguages::Get(ELanguageKey::DataError) : refusal->Error());
    return Failure(*refusal);
}

bool IsUnreadable(const std::exception& error) {
    auto* failure = dynamic_cast<const HttpRequestException*>(&error);
    return failure && failure->Errno() == HttpErrno::BadReply;
}

bool IsUnanswered(const AttemptOutcome& request) {
    if (!request.Exception) return false;
    try {
        std::rethrow_exception(request.Exception);
    } catch (const HttpRequestException& error) {
        return CommonResult<>(Failure(error)).IsUnanswered();
    } catch (...) {
        return false;
    }
}

} // namespace GameLauncher
