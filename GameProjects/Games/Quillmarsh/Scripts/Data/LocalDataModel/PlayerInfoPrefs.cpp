/*
 * Reads the local records from the device and reports files that were changed or damaged. An
 * accessor such as MapFilterData() goes through Cached to ReadChecked on first use, and afterwards
 * returns the copy kept in GameDataModel. That copy is shared by all callers, and changes to it
 * reach the file only through Write. ClearAll drops the copies, so the next access reads the files
 * again.
 */
#include "Quillmarsh/Scripts/Data/LocalDataModel/PlayerInfoPrefs.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Utils/DateTimeUtils.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {

// The subscription in manifestErrors is not a record and stays in place.
void GameDataModel::ClearAll() {
    weekRecordData.reset();
    tobeUploadLevelData.reset();
    mapFilterData.reset();
    optionTipsData.reset();
    postcardData.reset();
}

namespace PlayerInfoPrefs {
namespace {

// A missing file gives an empty record without a report. A wrong checksum is reported with false,
// and the data are still used if they can be read. Unreadable data are reported with true and
// replaced by an empty record, so one file can cause both reports.
template <class Record> Record ReadChecked() {
    auto files = SaveDataManager();
    if (!files->Contains(Record::Key, Record::File)) return {};
    if (!files->GetFileLegalStatus(Record::File)) TriggerLocalDataExceptionReport(Record::Key, false);
    if (auto record = Read<Record>()) return *record;
    Log::Error(Format("{} 数据已损坏,重新构建...", Record::Key));
    TriggerLocalDataExceptionReport(Record::Key, true);
    return {};
}

// The reference points into the cache itself and is good until ClearAll.
template <class Record> Record& Cached(std::optional<Record>& cache) {
    if (!cache) cache = ReadChecked<Record>();
    return *cache;
}

} // namespace

Held<SaveDataService> SaveDataManager() { return Game::Service<SaveDataService>(); }

// The types need their namespace here, because each function hides the type of the same name.
Quillmarsh::TobeUploadLevelData& TobeUploadLevelData() { return Cached(GameDataModel::Ins()->tobeUploadLevelData); }
Quillmarsh::MapFilterData& MapFilterData() { return Cached(GameDataModel::Ins()->mapFilterData); }
Quillmarsh::OptionTipsData& OptionTipsData() { return Cached(GameDataModel::Ins()->optionTipsData); }
Quillmarsh::PostcardData& PostcardData() { return Cached(GameDataModel::Ins()->postcardData); }
Quillmarsh::WeekRecordData& WeekRecordData() { return Cached(GameDataModel::Ins()->weekRecordData); }

void Init() {
    GameDataModel::Ins()->manifestErrors = SaveDataManager()->OnMd5ManifestFileError.Subscribe(
        [] { TriggerLocalDataExceptionReport("MD5 Manifest", true); });
}

// All values are sent as text, even the numbers and the flag.
void TriggerLocalDataExceptionReport(const std::string& recordName, bool isFileBreakError) {
    auto report = Json(Json::Object{{"trackType", "Data Exception-文件被篡改"},
                                    {"classType", recordName},
                                    {"FileBreak", isFileBreakError ? "True" : "False"},
                                    {"userId", std::to_string(Launcher::Model<GameStartParamsModel>()->UserId())},
                                    {"localTime", std::to_string(DateTimeUtils::GetUtcTimestampInMilliseconds())}})
                      .Write();
    Log::Error("Data Exception-[" + recordName + "]文件被篡改,上报日志DataExceptionReport:" + report);
    DataEventListener::Hander()->Sender(InGameDataExceptionEvent{.desc = report});
}

bool GetLyricsConfigMd5LegalState() { return SaveDataManager()->GetFileLegalStatus(LyricsConfigData::File); }

bool GetLyricsMapMd5LegalState() {
    // One mismatch among the four is enough for false.
    return std::ranges::all_of(std::array{"stylemap1", "stylemap2", "stylemap3", "stylemap4"},
                               [](auto* file) { return SaveDataManager()->GetFileLegalStatus(file); });
}

} // namespace PlayerInfoPrefs

} // namespace Quillmarsh
