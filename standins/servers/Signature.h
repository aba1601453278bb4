#pragma once
#include "engine/io/Url.h"
#include "standins/StandInsModule.h"
#include <cstdint>

namespace StandIns {

// The parameters with "_sign" and "_time" behind them. No parameters need no signature.
UrlParameters Signed(UrlParameters parameters, int64_t unixSeconds, const std::string& key);
// The parameters without those two; none when the signature is missing or wrong.
std::optional<UrlParameters> Verified(UrlParameters parameters, const std::string& key);

} // namespace StandIns
