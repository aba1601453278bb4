#pragma once
#include "Quillmarsh/Scripts/Data/LocalDataModel/LocalRecords.h"
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "kits/savedata/SaveDataService.h"

namespace Quillmarsh {

using Kesto::Kit::SaveData::SaveDataService;

// The local records that were read in this run. They end with it, for the next may be another user's.
class GameDataModel : public GameModel<GameDataModel> {
public:
    std::optional<WeekRecordData> weekRecordData;
    std::optional<TobeUploadLevelData> tobeUploadLevelData;
    std::optional<MapFilterData> mapFilterData;
    std::optional<OptionTipsData> optionTipsData;
    std::optional<PostcardData> postcardData;
    Subscription manifestErrors;

    // Each is then read anew, so nobody may hold one.
    void ClearAll();
};

// The game's files on the device. A record names its own as `Key` and `File`.
namespace PlayerInfoPrefs {

Held<SaveDataService> SaveDataManager();

// None when it is missing or cannot be read.
template <class Record> std::optional<Record> Read() {
    auto files = SaveDataManager();
    if (!files->Contains(Record::Key, Record::File)) return std::nullopt;
    auto text = files->GetData<std::string>(Record::Key, Record::File);
    std::optional<Record> record;
    Guard([&] { record = ReadJson<std::optional<Record>>(text); });
    return record;
}
// The file is written inside the call.
template <class Record> void Write(const Record& record) {
    SaveDataManager()->SetData(Record::Key, record, Record::File);
}

// Read on first use. One that is damaged is reported, and begins anew.
Quillmarsh::TobeUploadLevelData& TobeUploadLevelData();
Quillmarsh::MapFilterData& MapFilterData();
Quillmarsh::OptionTipsData& OptionTipsData();
Quillmarsh::PostcardData& PostcardData();
Quillmarsh::WeekRecordData& WeekRecordData();

// From now on a damaged list of checksums is reported too.
void Init();
// Logs it and sends an InGameDataExceptionEvent. The flag says that the data are lost, and not just changed.
void TriggerLocalDataExceptionReport(const std::string& recordName, bool isFileBreakError);

// Whether the shared files match their checksums.
bool GetLyricsConfigMd5LegalState();
bool GetLyricsMapMd5LegalState();

} // namespace PlayerInfoPrefs

} // namespace Quillmarsh
