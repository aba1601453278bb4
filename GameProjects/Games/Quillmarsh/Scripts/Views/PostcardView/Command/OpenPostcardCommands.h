#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "framework/mvs/BaseCommand.h"

namespace Quillmarsh {

// Each opens one of the postcard screens inside the call. Errors are logged.

// The collection. Above 0, be it a card's id or a count of new ones, the argument asks for the received cards.
class OpenPostcardCommand : public BaseCommand<int64_t> {
    void ExecuteCore(int64_t postcardId) override;
};

} // namespace Quillmarsh
