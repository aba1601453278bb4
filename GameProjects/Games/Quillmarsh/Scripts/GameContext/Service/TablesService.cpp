/*
 * Loads the game's configuration, made up of a database and a JSON text, into GlobalConfig.
 * SetConfig first tries the copy on the device through OpenCache and LoadCached; if either fails,
 * it downloads both files and passes them to LoadDownloaded, which also records them for the next
 * start. Both ways end in the same refresh of the language and level data.
 */
#include "Quillmarsh/Scripts/GameContext/Service/TablesService.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "engine/io/Files.h"
#include "foundation/Log.h"
#include "kits/downloads/DownloadCollectionService.h"
#include "kits/sqlite/SqliteService.h"

namespace Quillmarsh {
namespace {
bool OpenDatabase(const std::string& path) {
    return Game::Service<Orbel::Kit::Sqlite::SqliteService>()->LoadDB(path, "style", true, true);
}
} // namespace

// Registers the shared save files by their enum names; without a save service nothing is
// registered.
void TablesService::OnStart() {
    if (!CheckValid()) return;
    for (auto table : EnumValues<ETableName>()) PlayerInfoPrefs::SaveDataManager()->AddShareFiles({EnumName(table)});
}

bool TablesService::CheckValid() const {
    if (PlayerInfoPrefs::SaveDataManager()) return true;
    Log::Error("TablesModel", "SaveDataService is null!");
    return false;
}

Task<bool> TablesService::SetConfig(HttpResourceData resource, ProgressCallback progress, CancellationToken token) {
    // A copy that will not load is replaced, or every retry would meet it again.
    if (auto cache = OpenCache(resource); !cache || !LoadCached(std::move(*cache))) {
        auto files = co_await DownloadConfig(resource, progress, token);
        // Comes before the check of the files, so that a cancelled download ends as a cancellation
        // and is not logged as a failure.
        token.ThrowIfCancelled();
        if (!files || !files->IsAllSuccess(true)) {
            Log::Error(this, "SetConfig DownloadConfig fail!");
            co_return false;
        }
        // Holds its own reference to the files and is bound to this block, so they are cleared
        // after LoadDownloaded has read them, whether it succeeds or not.
        Subscription clearing([files] { files->Clear(); });
        // Relies on the order in which DownloadConfig lists them: the database at 0, the JSON at
        // 1. The check above rules out an empty result.
        if (!LoadDownloaded(*files->DownloadList()[0], *files->DownloadList()[1])) co_return false;
    }
    // Needs the new configuration in place, so it follows both the cached and the downloaded way.
    GlobalConfig::Ins()->stableConfig.ClearLanguage();
    GameDataHander::Ins()->LevelData().UpdateLevelConfig();
    co_return true;
}

Task<Held<CollectionData>> TablesService::DownloadConfig(HttpResourceData resource, ProgressCallback progress,
                                                         CancellationToken token) const {
    if (resource.dbUrl.empty()) {
        Log::Error("TablesModel", "DownloadConfig response.resource.dbUrl is null or empty!");
        // A finished task with nothing in it, which SetConfig treats like a failed download.
        return CompletedTask(Held<CollectionData>());
    }
    Downloads files{std::make_shared<DownloadData>(resource.dbUrl, ResourceType::RawFile, "dbUrl", false),
                    std::make_shared<DownloadData>(resource.commonUrl, ResourceType::Text, "stable", true)};
    return Game::Service<DownloadCollectionService>()->DownloadSequence(files, progress, token);
}

std::optional<LyricsConfigData> TablesService::OpenCache(const HttpResourceData& resource) const {
    auto cache = PlayerInfoPrefs::Read<LyricsConfigData>();
    // The order matters: opening the database has an effect beyond this method, so it comes last
    // and happens only for a copy whose version, URL and checks all fit.
    bool isUsable = cache && cache->IsVerifyCheck() && cache->Version == resource.version &&
                    cache->CommonUrl == resource.commonUrl && PlayerInfoPrefs::GetLyricsConfigMd5LegalState() &&
                    Files::Exists(cache->DBLocalPath) && OpenDatabase(cache->DBLocalPath);
    return isUsable ? cache : std::nullopt;
}

// Takes the cache by value because its two parts are moved out. Both are initialised even if the
// first fails, so the log shows the result of each.
bool TablesService::LoadCached(LyricsConfigData cache) const {
    bool hasVolatile = GlobalConfig::Ins()->InitVolatile(std::move(*cache.VolatileConfig));
    bool hasStable = GlobalConfig::Ins()->InitStable(std::move(*cache.StableConfig));
    if (hasVolatile && hasStable) return true;
    Log::Error(this, "SetConfig error initValatile:", hasVolatile, "initStable:", hasStable);
    return false;
}

bool TablesService::LoadDownloaded(const DownloadData& database, const DownloadData& stable) const {
    auto* config = GlobalConfig::Ins();
    bool isOpen = OpenDatabase(database.SavePath);
    // The volatile part takes no text, unlike the stable one, and is tried only once the database
    // is open.
    bool hasVolatile = isOpen && config->InitVolatile();
    bool hasStable = config->InitStable(stable.GetFile<std::string>());
    if (!hasVolatile || !hasStable) {
        Log::Error(this, "SetConfig error: initValatile =", hasVolatile, "initStable =", hasStable,
                   "initStyleMap =", isOpen);
        return false;
    }
    // Reached only when both parts have loaded, so a broken download never replaces the record on
    // the device.
    LyricsConfigData cache{.DBLocalPath = database.SavePath};
    cache.SetVolatileConfig(config->volatileConfig, GameDataHander::Ins()->GameConfigVersion);
    cache.SetStableConfig(config->stableConfig, stable.Url);
    PlayerInfoPrefs::Write(cache);
    return true;
}

} // namespace Quillmarsh
