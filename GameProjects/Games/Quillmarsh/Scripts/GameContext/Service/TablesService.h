#pragma once
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "kits/downloads/CollectionData.h"

namespace Quillmarsh {

// The save files that all users of the device share.
ENUM(ETableName, lyricsconfig, stylemap1, stylemap2, stylemap3, stylemap4)

// Brings the configuration into GlobalConfig: from the device while the server names the same one, else by download.
class TablesService : public GameService<TablesService> {
public:
    // False after a failure, which is logged and leaves the device's copy as it was. A cancellation passes.
    Task<bool> SetConfig(HttpResourceData resource, ProgressCallback progress, CancellationToken token);
    // When it is not needed, the device's database has been opened.
    bool IsNeedDownloadConfig(const HttpResourceData& resource) const { return !OpenCache(resource); }
    // The database and the JSON; nothing when the server has named no database.
    Task<Held<CollectionData>> DownloadConfig(HttpResourceData resource, ProgressCallback progress,
                                              CancellationToken token) const;
    // Whether there is a service for the save files; logs it when not.
    bool CheckValid() const;

private:
    void OnStart() override;
    std::optional<LyricsConfigData> OpenCache(const HttpResourceData& resource) const;
    bool LoadCached(LyricsConfigData cache) const;
    bool LoadDownloaded(const DownloadData& database, const DownloadData& stable) const;
};

} // namespace Quillmarsh
