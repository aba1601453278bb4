#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "engine/tasks/Task.h"

namespace Quillmarsh {

// What sending a card and completing a series pay.
namespace PostcardRewards {

// Each is a Claim: it gives true once the reward is credited and saved, whatever has become of the screen.
Task<bool> ClaimSeries(const HttpSeriesListData& series);
// Through the host's dialog. A copy whose id the host cannot take is logged, and not sent.
Task<bool> SendCopy(const HttpDetailsData& copy, int64_t postcardId);
// The reward pop-up over the collection, after any that is there; ends when it has gone, at once when there is nothing
// to show.
Task<> Show(std::string awards);

} // namespace PostcardRewards

} // namespace Quillmarsh
