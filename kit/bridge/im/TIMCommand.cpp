/*
 * Logs why a typed room command failed: the content's type, the error and its origin.
 */
#include "kit/bridge/im/TIMCommand.h"
#include "foundation/Log.h"

namespace Kesto::Kit::TIM {

void TIMCommand<>::LogFailure(const std::type_info& record, const std::exception& error) {
    Log::Error("IMCommand", "OnMessage Parsing Failed:", FullTypeName(record), error.what(), "\n", Origin(error));
}

} // namespace Kesto::Kit::TIM
