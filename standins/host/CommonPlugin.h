#pragma once
#include "standins/host/GameObject.h"
#include "standins/servers/GameServer.h"
#include <set>

namespace StandIns {

class HostApp;

// The host's static methods, but for those that start and close games, which are HostApp's.
class CommonPlugin {
public:
    static constexpr auto ClassName = "com.zv.libostrel.plugin.CommonPluginEntry";
    // At a reply with this number the host itself offers to verify the user.
    static constexpr int NotVerified = 100021;

    explicit CommonPlugin(HostApp& host);

    // What getCacheDir answers for "file" and "temp", and where saved and shared pictures go.
    std::string FileFolder() const;
    std::string TempFolder() const;
    std::string AlbumFolder() const;

    // How the host and its user answer.
    bool allowsAlbum = true, allowsMicrophone = true, shares = true;
    bool isRealName = true, isRoomAdmin = false, resourcesAreCurrent = true;
    // For each emote the folder with its animation and result pictures. Those of Emotes.h are added when asked for.
    std::map<int, std::string> emotes;
    // The snippets that the user practises.
    std::set<int> practised;

private:
    using Callback = GameObject<"IPluginCallback">;

    void AddFacts(HostMethods& methods);
    void AddScreens(HostMethods& methods);
    void AddPeople(HostMethods& methods);
    void AddFiles(HostMethods& methods);
    void AddSharing(HostMethods& methods);

    void Answer(std::string_view call, const Callback& callback, std::string method, HostValues arguments);
    void Request(std::string method, std::string path, std::string parameters, std::string headers, std::string host,
                 bool commonHeaders, Callback callback);
    void AskToVerify();
    int FollowStatus(const std::string& userId);
    void Follow(std::string call, std::vector<UserRecord> users, UrlParameters why, Callback callback);
    void FindEmote(int id, const std::string& resultName, Callback callback);
    // The reason why not, or the empty text.
    std::string KeepPicture(const std::string& base64, bool allowed);

    HostApp& _host;
};

} // namespace StandIns
