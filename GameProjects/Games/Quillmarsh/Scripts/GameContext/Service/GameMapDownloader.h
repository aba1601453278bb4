#pragma once
#include "Quillmarsh/Scripts/Data/MapStruct.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "kits/downloads/CollectionData.h"
#include <map>

namespace Quillmarsh {

// Chooses the levels' maps, downloads them with their postcards, and keeps a few of each style in memory.
class GameMapDownloader : public GameService<GameMapDownloader> {
public:
    // In seconds, for a player who waits for a level.
    static constexpr int LongestWait = 30;

    // What a screen awaits before it starts the style's current level; true at once when all is there. It does
    // whatever is still to do: chooses the map (the record's, if that names one), downloads, and takes the files in.
    // False when any of it fails or the map is damaged; the caller tells the player. Callers share one download, and
    // the token ends only the wait. It also begins LoadPostcard, for which no level waits.
    Task<bool> LoadCurrentLevel(StyleType style, CancellationToken token = {});
    // Downloads any map, as LoadCurrentLevel does the current one.
    Task<bool> RealDownloadLevelMap(Held<MapStruct> map, CancellationToken token = {});
    // For a download of the current level that has taken too long. All who wait for it are cancelled, and the next call
    // begins anew.
    void AbandonCurrentLevel(StyleType style);
    // Downloads a level that comes soon, in the background; -1 has its map chosen. A level that does not exist is
    // logged as an error.
    void PreloadingPostcard(StyleType style, int levelId, int mapid = -1);

    // Fetches what is still missing of the postcard that the level wins, in the background.
    void LoadPostcard(Held<MapStruct> map);

    // Downloads a map with another song for the level of the one that is played, and notes it as played. When that
    // fails, or takes too long, it tells the player and gives false. `isGuide` is for the prop's tutorial.
    Task<bool> ReplaceCurrentLevel(Held<MapStruct> played, bool isGuide);

    // Empty when it is not held; one that is may be incomplete. The replacement is there if the last
    // ReplaceCurrentLevel has succeeded; else its level's own song stands in.
    Held<MapStruct> GetCurrentLevel(StyleType style, ELevelSong song = ELevelSong::Own) const;
    Held<MapStruct> GetLevel(StyleType style, int level) const;
    Held<MapStruct> GetAppointStyle(StyleType style, int level) const { return GetLevel(style, level); }
    // Whether the current level's is complete.
    bool IsStyleLevelDownloadSuccess(StyleType style) const;
    // Of the current level; 0 when it is not held.
    int GetMapIdByStyle(StyleType style) const;
    // Whether the style has no such level.
    bool IsStyleLevelOver(StyleType style, int level) const;

    // Lets go of the style's lowest level once four are held.
    void PassCurrentLevel(StyleType style);
    // For the start-up: the guide levels that the player has yet to pass, all at once.
    Task<bool> PreLoadingInitializeGuideLevel(ProgressCallback progress, CancellationToken token);

    // What is held, so that it is not chosen again.
    bool CachedMapID(int mapid) const;
    std::vector<std::string> CachedMusicName(StyleType style) const { return Cached(style, &MapStruct::beatsName); }
    std::vector<std::string> CachedUUID(StyleType style) const { return Cached(style, &MapStruct::beats); }

private:
    void OnDestroy() override;
    // Empty for a level that does not exist.
    Held<MapStruct> GetOrAdd(StyleType style, int level, int mapid);
    std::vector<std::string> Cached(StyleType style, std::string MapStruct::* name) const;
    Task<bool> Load(Held<MapStruct> map, CancellationToken token);
    Task<bool> Download(Held<MapStruct> map, CancellationToken token);
    Task<> DownloadPostcard(Held<MapStruct> map, CancellationToken token);

    std::map<StyleType, std::map<int, Held<MapStruct>>> _mapInfos;
    Held<MapStruct> _changeMusicMap;
    struct Loading {
        CancellationSource source;
        Task<bool> task;
    };
    // The downloads under way. Two of one map would delete each other's files.
    std::map<const MapStruct*, Loading> _loads;
};

} // namespace Quillmarsh
