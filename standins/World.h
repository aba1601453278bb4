#pragma once
#include "standins/Moods.h"
#include "standins/games/Games.h"
#include "standins/host/HostApp.h"
#include "standins/servers/Calendar.h"
#include "standins/servers/Cdn.h"
#include "standins/servers/DnsResolver.h"
#include "standins/servers/GameServer.h"
#include "standins/servers/LauncherRequests.h"
#include "standins/servers/NoticeBoard.h"
#include "standins/servers/RankBoards.h"
#include "standins/servers/ReportServer.h"
#include "standins/songbook/Recordings.h"
#include "standins/songpad/SongPad.h"

namespace StandIns {

// All that the game layer talks to, for a test or the player; one at a time. The servers listen and the host's
// classes can be called from its construction on. Answers come while the frame is stepped.
//     World world;
//     world.server.On("GET", "/v3/api/score", [](const ApiRequest& request) { return Score{request.userId, 7}; });
//     world.host.StartGame("TestGame");
struct World {
    explicit World(WorldSettings given = {});

    // Another person takes over the app, while no game runs. One without a portrait is given one.
    void SignIn(UserRecord user);

    // Forgets the calls, requests and reports seen so far, as a test must before it measures memory.
    void ClearRecords();

private:
    WorldSettings _settings;

public:
    const WorldSettings& settings = _settings;
    PictureServer pictures;
    GameServer server{settings};
    LauncherRequests launcherRequests{server, settings.user};
    People people{server, pictures};
    RankBoards ranks{server, people, settings.user};
    NoticeBoard noticeBoard{server};
    ReportServer reports, crashReports;
    DnsResolver firstResolver, secondResolver;
    Cdn cdn{settings.contentFolder};
    Songbook songbook{settings.contentFolder};
    Recordings recordings{songbook, cdn};
    Wallet wallet{settings.user};
    Calendar calendar{server, settings.user};
    HostApp host{settings, server, wallet, pictures};
    SongPad songPad{host, songbook};
    // Whether the games' servers wait without end for what only the client can tell them.
    bool isPatient = false;
    // "days 2", "fail /v3/api/emote 500", and the games' own.
    Situations situations;
    // Games and moods stand last, for they use all the rest.
    Games games{*this};
    Moods moods{*this};
};

} // namespace StandIns
