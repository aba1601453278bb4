#pragma once
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailPageData.h"
#include "framework/mvs/BaseCommand.h"

namespace Quillmarsh {

// Each opens one of the postcard screens inside the call. Errors are logged.

// The collection. Above 0, be it a card's id or a count of new ones, the argument asks for the received cards.
class OpenPostcardCommand : public BaseCommand<int64_t> {
    void ExecuteCore(int64_t postcardId) override;
};

// Over the collection, which must be open.
class OpenPostcardSeriesDetailCommand : public BaseCommand<int64_t, std::string> {
    void ExecuteCore(int64_t seriesId, std::string name) override;
};

// Over the collection, which must be open.
class OpenPostcardDetailCommand : public BaseCommand<PostcardDetailPageData> {
    void ExecuteCore(PostcardDetailPageData page) override;
};

} // namespace Quillmarsh
