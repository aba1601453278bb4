#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "engine/core/Shared.h"

namespace Quillmarsh {

// What the detail screen is to show: the player's own copies of a card, or one that was received.
struct PostcardDetailPageData {
    bool isSeries = false;
    int64_t postcardId = 0;
    HttpPostcardDetailsResponse detailsData;
    // Of a received copy: its row in the list, which is marked as opened.
    Held<HttpReceivedData> receiveData;
};

} // namespace Quillmarsh
