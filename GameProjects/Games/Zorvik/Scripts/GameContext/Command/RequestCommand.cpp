/*
 * Sorts the error of a request by its type. The manners apply to an HttpRequestException only; any
 * other error is logged even without a logAs name, and is not toasted here.
 */
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/RequestCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "foundation/Log.h"
#include "kit/net/HttpRequestException.h"

namespace Zorvik {

Failed ReportFailure(const std::exception& error, RequestManners manners) {
    auto* refusal = dynamic_cast<const HttpRequestException*>(&error);
    if (!refusal) {
        Log::Exception(error);
        return Failure(-1, error.what());
    }
    if (manners.logAs) Log::Error(Format("{} 失败: {}, err: {}", manners.logAs, refusal->Errno(), refusal->Error()));
    // An unset untoasted differs from every number, so then each refusal is shown.
    if (manners.toast && refusal->Errno() != manners.untoasted) Band::Toast(refusal->Error());
    return Failure(*refusal);
}

} // namespace Zorvik
