#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/ArchiveRecords.h"
#include "framework/mvs/ContextItem.h"

namespace Zorvik {

// The player's saved fights, as the server last told them.
class LoadGameModel : public BaseModel {
public:
    // How long a save is kept, as a phrase: "3 days".
    const std::string& SaveDays() const { return _saveDays; }
    const std::vector<ArchiveListItem>& ArchivesList() const { return _archives.list; }

    // Gives what it keeps: saves of unknown levels are logged and left out. Raises an Error, and changes nothing, when
    // the tables do not say how long a save is kept.
    const GetArchivesResponseData& UpdateData(GetArchivesResponseData response);

    // In whole days above one day, else in hours, else in minutes.
    static std::string DurationText(float seconds);

private:
    std::string _saveDays;
    GetArchivesResponseData _archives;
};

} // namespace Zorvik
